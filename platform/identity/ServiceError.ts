/** A refusal in the words of the user pool's protocol: clients go by the name and show the message. */
export class ServiceError extends Error {
  constructor(name: string, message: string) {
    super(message);
    this.name = name;
  }
}
