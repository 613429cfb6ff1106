/** Whether the browser knows that there is no connection. */
export const isOffline = (): boolean => typeof navigator !== 'undefined' && navigator.onLine === false
