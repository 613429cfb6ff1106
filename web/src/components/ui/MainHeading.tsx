import { type ComponentProps, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { useNavigationType } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { hasOpenDialog, isTyping } from '../dialogs/useFocusTrap.ts'
import { mayFocusScroll } from '../hooks/recoverFocus.ts'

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
  const isBack = useNavigationType() === 'POP'

  useLayoutEffect(() => {
    document.title = `${tabTitle ?? ref.current?.textContent} · ${t('app.name')}`
  })

  const takeFocus = useEffectEvent(() => {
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
    ref.current?.focus({ preventScroll: true })
    // After "Back", the browser scrolls to where the list was.
    if (mayFocusScroll() && !isBack)
      requestAnimationFrame(() => ref.current?.scrollIntoView({ block: 'nearest' }))
  })

  useEffect(() => takeFocus(), [])

  return <h1 ref={ref} tabIndex={-1} {...heading} />
}
