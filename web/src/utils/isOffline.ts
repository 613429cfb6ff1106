/** Also false if the browser has not noticed that there is no connection. */
export const isOffline = (): boolean => typeof navigator !== 'undefined' && navigator.onLine === false
