/*
 * Shows a switch for each purchase event and keeps the chosen ones as a list in the draft.
 */
import { PURCHASE_EVENTS } from '../../../../../../shared/flows/flow.ts'
import { SwitchToggle } from '../../../../components/forms/SwitchToggle.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { SectionProps } from './sectionProps.ts'

/** Lets the member choose what starts the auto-reply: a customer's booking, a purchase or both. */
export function EventsSection({ draft, change }: SectionProps) {
  const { t } = useT()
  return (
    <>
      <p>{t('flows.events.hint')}</p>
      {PURCHASE_EVENTS.map((event) => (
        <SwitchToggle
          key={event}
          label={t(`flows.events.${event}`)}
          hint={t(`flows.events.${event}Hint`)}
          checked={draft.events.includes(event)}
          onChange={(isOn) => {
            // Removing the event first means that it can't end up in the list twice. An event that
            // is switched on goes to the end, so the order is that of choosing. Switching off the
            // last one leaves an empty list.
            const otherEvents = draft.events.filter((other) => other !== event)
            change({ events: isOn ? [...otherEvents, event] : otherEvents })
          }}
        />
      ))}
      <p className="bm-hint">{t('flows.events.window')}</p>
    </>
  )
}
