type HandlePop = (event: PopStateEvent) => void

/** `handlePop` runs before React Router's listener, because this module is loaded first. */
export const backGuard: { handlePop?: HandlePop } = {}

window.addEventListener('popstate', (event) => backGuard.handlePop?.(event))
