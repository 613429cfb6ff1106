/** The browser may notice a lost connection late. Until then, this is false. */
export const isOffline = (): boolean => typeof navigator !== 'undefined' && navigator.onLine === false
