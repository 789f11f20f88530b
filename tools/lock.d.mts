export function tryLock(name: string): (() => void) | undefined;
export function withLock<Result>(name: string, task: () => Promise<Result> | Result): Promise<Result>;
