import { type ComponentProps, useEffect, useLayoutEffect, useRef } from 'react'
import { useT } from '../../i18n/useT.ts'
import { hasOpenDialog, isTyping } from '../dialogs/useFocusTrap.ts'

/** The path of the last screen whose heading was shown. */
let lastPath = window.location.pathname

interface MainHeadingProps extends ComponentProps<'h1'> {
  /** The name of the screen in the browser's tab, if it is not the heading. */
  tabTitle?: string
}

/** The heading of a screen. It names the browser's tab, and gets the focus when the person comes from another screen. */
export function MainHeading({ tabTitle, ...heading }: MainHeadingProps) {
  const { t } = useT()
  const ref = useRef<HTMLHeadingElement>(null)

  useLayoutEffect(() => {
    document.title = `${tabTitle ?? ref.current?.textContent} · ${t('app.name')}`
  })

  useEffect(() => {
    const { pathname } = window.location
    const isSameScreen = pathname === lastPath
    lastPath = pathname
    const { activeElement } = document
    const isElsewhere =
      activeElement?.closest('main, select') ||
      hasOpenDialog() ||
      isTyping() ||
      // The person is already on the way to another screen.
      (activeElement instanceof HTMLAnchorElement && activeElement.pathname !== pathname)
    if (isSameScreen || isElsewhere) return
    // After "Back", the browser scrolls to where the list was.
    ref.current?.focus({ preventScroll: true })
  }, [])

  return <h1 ref={ref} tabIndex={-1} {...heading} />
}
