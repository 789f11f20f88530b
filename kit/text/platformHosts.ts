let platformHosts: readonly string[] = [];

/** Takes the hosts of the platform's own web application: links to them get no preview card. */
export function setPlatformHosts(hosts: readonly string[]) {
  platformHosts = hosts.filter(Boolean);
}

export const isPlatformAddress = (address: string) => platformHosts.some((host) => address.includes(host));
