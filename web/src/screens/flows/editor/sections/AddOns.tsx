/*
 * Offers the optional extras around the main message: asking for a follow, collecting an e-mail
 * address and sending a follow-up. Each is a card with a switch and its own fields, bound to one
 * field of the draft through `bindField`. The card and the fields inside it share that binding, so
 * both write to the same object.
 */
import { useT } from '../../../../i18n/useT.ts'
import { CollectEmailFields } from '../../steps/CollectEmailFields.tsx'
import { FollowGateFields } from '../../steps/FollowGateFields.tsx'
import { FollowUpFields } from '../../steps/FollowUpFields.tsx'
import { ToggleCard } from '../../steps/ToggleCard.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

/**
 * The template `ask_review` lacks two add-ons: a request for a review must not depend on a follow or an e-mail address.
 */
export function AddOns(props: SectionProps) {
  const { t } = useT()
  const { template, triggerType, opening } = props.draft
  const followGate = bindField(props, 'followGate')
  const collectEmail = bindField(props, 'collectEmail')
  // Switching an add-on replaces only `on` and spreads the rest of the value, so texts already
  // written are still there when it is switched on again. Leaving out the spread would discard
  // them.
  const followUp = bindField(props, 'followUp')
  // The hint about the follow-up appears only for comment triggers with the opening message
  // switched off. The other triggers, and comments with an opening message, don't show it.
  return (
    <fieldset className="bm-group">
      <legend className="bm-label">{t('flows.addons.title')}</legend>
      {template !== 'ask_review' && (
        <>
          <ToggleCard
            label={t('flows.addons.follow')}
            on={followGate.value.on}
            onToggle={(on) => followGate.onChange({ ...followGate.value, on })}
          >
            <FollowGateFields {...followGate} />
          </ToggleCard>
          <ToggleCard
            label={t('flows.addons.email')}
            on={collectEmail.value.on}
            onToggle={(on) => collectEmail.onChange({ ...collectEmail.value, on })}
          >
            <CollectEmailFields {...collectEmail} hasLink={props.draft.link.url.trim() !== ''} />
          </ToggleCard>
        </>
      )}
      <ToggleCard
        label={t('flows.addons.followUp')}
        on={followUp.value.on}
        onToggle={(on) => followUp.onChange({ ...followUp.value, on })}
      >
        <FollowUpFields {...followUp} />
        {triggerType === 'comment_keyword' && !opening.on && (
          <p className="bm-hint">{t('flows.addons.followUpNeedsReply')}</p>
        )}
      </ToggleCard>
    </fieldset>
  )
}
