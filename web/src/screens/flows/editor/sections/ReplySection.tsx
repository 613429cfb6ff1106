import { useT } from '../../../../i18n/useT.ts'
import { ReplyFields } from '../../steps/ReplyFields.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

interface ReplySectionProps extends SectionProps {
  group: 'thanks' | 'message'
}

/**
 * Edits an auto-reply's message and its button. `thanks` is the message to a person who has mentioned the business in a
 * story.
 */
export function ReplySection({ group, ...props }: ReplySectionProps) {
  const { t } = useT()
  const { extraSteps, aiReply } = props.draft
  const reply = bindField(props, group)
  const leadsNowhere = reply.value.button.trim() !== '' && extraSteps.length === 0 && !aiReply.on
  return (
    <ReplyFields
      {...reply}
      buttonLabel={t('flows.button')}
      buttonHint={leadsNowhere && t('flows.buttonHint')}
    />
  )
}
