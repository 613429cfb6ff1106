/*
 * Draws the bar of a dashboard card that is being arranged, with buttons to move, widen or hide
 * the card. Each button derives a whole new layout from the `layout` prop and hands it to
 * `onChange`; the only state kept here is the text that is read out after a move. Moving and
 * hiding need the page as it looks after the change, so they apply it with `flushSync` before they
 * scroll or set the focus.
 */
import { ArrowDown, ArrowUp, EyeOff, GripVertical, Maximize2, Minimize2 } from 'lucide-react'
import { type MouseEvent, type ReactElement, useState } from 'react'
import { flushSync } from 'react-dom'
import type { DashboardLayout, DashboardWidgetId } from '../../../../../shared/account/dashboard.ts'
import { useT } from '../../../i18n/useT.ts'
import { moveWidget, toggleInList, visibleIn } from './arrange.ts'

interface CardToolbarProps {
  id: DashboardWidgetId
  layout: DashboardLayout
  onChange: (layout: DashboardLayout) => void
}

export function CardToolbar({ id, layout, onChange }: CardToolbarProps) {
  const { t } = useT()
  const title = t(`dashboard.w.${id}`)
  // Hidden cards count neither for the announced position nor for what is first and last.
  const visible = visibleIn(layout)
  const isWide = layout.wide.includes(id)
  const [announcement, setAnnouncement] = useState('')

  /** Scrolls the page along with the card, so that the pressed button stays under the pointer. */
  const move = (step: -1 | 1) => (button: HTMLElement) => {
    // If the button goes from 500 to 260 pixels below the top of the window, the page scrolls by
    // 260 - 500 = -240, which brings the button back to 500.
    const before = button.getBoundingClientRect().top
    // Without `flushSync`, React would render only after this handler, and the second measurement
    // would equal the first.
    flushSync(() => onChange(moveWidget(layout, id, step)))
    window.scrollBy(0, button.getBoundingClientRect().top - before)
    // `visible` still has the order from before the move, so the step is added: moving the second
    // of five cards down gives 1 + 1 + 1, announced as "3 / 5".
    setAnnouncement(`${title}: ${visible.indexOf(id) + 1 + step} / ${visible.length}`)
  }

  function hide(button: HTMLElement) {
    const card = button.closest('[data-widget]')
    // Looked up before the change, since a removed card has no siblings. The last card falls back
    // to the one before it.
    const neighbour = card?.nextElementSibling ?? card?.previousElementSibling
    flushSync(() => onChange({ ...layout, hidden: toggleInList(layout.hidden, id) }))
    // The pressed button disappears with its card, so the focus goes to the bar of the neighbour,
    // which can take it because of its `tabIndex`. Without a neighbour, nothing is focused here.
    neighbour?.querySelector<HTMLElement>('[data-grip]')?.focus({ preventScroll: true })
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring the styles of a form.
    <div className="bm-widget-bar" data-grip role="group" aria-label={title} tabIndex={-1}>
      <span role="status" className="bm-sr-only">
        {announcement}
      </span>
      <GripVertical size={18} aria-hidden />
      <span>{title}</span>
      <WidgetToolButton
        icon={<ArrowUp size={18} aria-hidden />}
        label={t('dashboard.moveUp')}
        cardTitle={title}
        disabled={visible[0] === id}
        onPress={move(-1)}
      />
      <WidgetToolButton
        icon={<ArrowDown size={18} aria-hidden />}
        label={t('dashboard.moveDown')}
        cardTitle={title}
        disabled={visible.at(-1) === id}
        onPress={move(1)}
      />
      <WidgetToolButton
        icon={isWide ? <Minimize2 size={18} aria-hidden /> : <Maximize2 size={18} aria-hidden />}
        label={t(isWide ? 'dashboard.narrow' : 'dashboard.wide')}
        cardTitle={title}
        className="bm-widget-width"
        onPress={() => onChange({ ...layout, wide: toggleInList(layout.wide, id) })}
      />
      <WidgetToolButton
        icon={<EyeOff size={18} aria-hidden />}
        label={t('dashboard.hide')}
        cardTitle={title}
        onPress={hide}
      />
    </div>
  )
}

interface WidgetToolButtonProps {
  icon: ReactElement
  label: string
  cardTitle: string
  disabled?: boolean
  className?: string
  /**
   * Gets the pressed button, so that a handler can measure it or find the card around it.
   */
  onPress: (button: HTMLElement) => void
}

function WidgetToolButton({
  icon,
  label,
  cardTitle,
  disabled = false,
  className = '',
  onPress,
}: WidgetToolButtonProps) {
  return (
    <button
      type="button"
      className={`bm-btn bm-btn-ghost bm-btn-icon bm-btn-small ${className}`}
      title={label}
      aria-label={`${label}: ${cardTitle}`}
      // Unlike `disabled`, this keeps the focus when a keyboard user has moved a card to the start or end.
      aria-disabled={disabled || undefined}
      onClick={({ currentTarget }: MouseEvent<HTMLButtonElement>) => !disabled && onPress(currentTarget)}
    >
      {icon}
    </button>
  )
}
