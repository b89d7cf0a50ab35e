/** Something that the server hasn't opened for this family yet; the message says so, and when it will be. */
export class ClosedFeature extends Error {}
