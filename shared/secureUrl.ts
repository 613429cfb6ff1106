/** A URL of this machine. Its traffic crosses no network, so it needs no encryption. */
const LOCAL_URL = /^http:\/\/(?:127\.0\.0\.1|localhost)(?::\d+)?(?:\/[^\s"'<>]*)?$/i

const SECURE_IMAGE_URL = /^https:\/\/[^\s"'<>]+$/i

export const isSecureUrl = (url: string): boolean => /^https:\/\//i.test(url) || LOCAL_URL.test(url)

/** Unlike `isSecureUrl`, rejects characters that could end an HTML attribute. */
export const isSafeImageUrl = (url: string): boolean => SECURE_IMAGE_URL.test(url) || LOCAL_URL.test(url)
