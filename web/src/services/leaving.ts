import { backGuard } from './backGuard.ts'

type AskToLeave = () => Promise<boolean>

let askToLeave: AskToLeave | null = null

/** Call this before leaving the screen without a link. Resolves to false if the person wants to stay. */
export const confirmLeaving = async (): Promise<boolean> => (await askToLeave?.()) ?? true

/**
 * From now on, a link or the browser's Back only leaves the screen if `ask` resolves to true. Returns the function that
 * ends this.
 */
export function askBeforeLeaving(ask: AskToLeave): () => void {
  // React Router numbers the history entries.
  const index: number = window.history.state?.idx ?? 0
  askToLeave = ask

  async function askThen(leave: () => void) {
    if (!(await ask())) return
    end()
    leave()
  }

  function handleClick(event: MouseEvent) {
    const link = event.target instanceof Element && event.target.closest('a')
    if (!link || link.origin !== window.location.origin || link.target || link.hasAttribute('download'))
      return
    // "Skip the menu" stays on the page.
    if (link.hash) return
    if (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey) return
    event.preventDefault()
    event.stopPropagation()
    void askThen(() => link.click())
  }

  function handlePop(event: PopStateEvent) {
    event.stopImmediatePropagation()
    const steps = (event.state?.idx ?? index) - index
    // The browser is at this screen's entry again.
    if (steps === 0) return
    window.history.go(-steps)
    void askThen(() => window.history.go(steps))
  }

  function end() {
    window.removeEventListener('click', handleClick, { capture: true })
    if (askToLeave !== ask) return
    askToLeave = null
    backGuard.handlePop = undefined
  }

  // A capturing listener runs before React's.
  window.addEventListener('click', handleClick, { capture: true })
  backGuard.handlePop = handlePop
  return end
}
