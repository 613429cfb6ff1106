/*
 * Combines the message fields, the delay and the once-per-24-hours switch, which all edit the same
 * draft.
 */
import { SwitchToggle } from '../../../../components/forms/SwitchToggle.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { StoryDelaySelect } from '../../steps/DelaySelect.tsx'
import { ReplySection } from './ReplySection.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

/** The thank-you to a person who has mentioned the business in a story. */
export function ThanksSection(props: SectionProps) {
  const { t } = useT()
  // `group` makes `ReplySection` bind `draft.thanks` instead of `draft.message`. The delay and the
  // switch bind top-level fields of the draft.
  return (
    <>
      <ReplySection {...props} group="thanks" />
      <StoryDelaySelect {...bindField(props, 'delayMinutes')} />
      <SwitchToggle
        label={t('flows.mention.once')}
        hint={t('flows.mention.onceHint')}
        checked={props.draft.oncePer24h}
        onChange={bindField(props, 'oncePer24h').onChange}
      />
    </>
  )
}
