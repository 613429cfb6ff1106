import { useT } from '../../../../i18n/useT.ts'
import { ReplyFields } from '../../steps/ReplyFields.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

interface ReplySectionProps extends SectionProps {
  group: 'thanks' | 'message'
}

/** For auto-reply templates with a single message. */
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
