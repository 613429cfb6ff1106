/** A page or picture of this machine. Its own traffic goes over no network that others could listen to. */
const LOCAL_URL = /^http:\/\/(?:127\.0\.0\.1|localhost)(?::\d+)?(?:\/[^\s"'<>]*)?$/i

const SECURE_IMAGE_URL = /^https:\/\/[^\s"'<>]+$/i

/** Whether an address is as good as one that begins with "https://". */
export const isSecureUrl = (url: string): boolean => /^https:\/\//i.test(url) || LOCAL_URL.test(url)

/** Whether a picture's address can be written into a page. */
export const isSafeImageUrl = (url: string): boolean => SECURE_IMAGE_URL.test(url) || LOCAL_URL.test(url)
