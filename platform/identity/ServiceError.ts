/** A refusal in the form of the user pool's protocol. Clients decide by its name and show its message. */
export class ServiceError extends Error {
  constructor(name: string, message: string) {
    super(message);
    this.name = name;
  }
}
