/** Whether a page of this origin comes from this machine, and may read the answers. */
export const isLoopback = (origin: string) => /^http:\/\/(127\.0\.0\.1|localhost)(:\d+)?$/.test(origin)
