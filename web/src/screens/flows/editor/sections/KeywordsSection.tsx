/*
 * Renders the part of an auto-reply's form that decides which incoming words trigger it. Two
 * things steer the layout: the draft's `triggerType` and whether any word counts. While any word
 * counts, a warning takes the place of the keyword input and the exact-match switch. The component
 * holds no state of its own: edits go up through `change`, directly or by way of `bindField`, and
 * come back as a new `draft`.
 */
import { Field } from '../../../../components/forms/Field.tsx'
import { SwitchToggle } from '../../../../components/forms/SwitchToggle.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { hasAnyWordSwitchedOn } from '../../../../data/flows/flowLabels.ts'
import { useT } from '../../../../i18n/useT.ts'
import { StoryDelaySelect } from '../../steps/DelaySelect.tsx'
import { KeywordInput } from '../../steps/KeywordInput.tsx'
import { PublicReplyFields } from '../../steps/PublicReplyFields.tsx'
import { ToggleCard } from '../../steps/ToggleCard.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

export function KeywordsSection(props: SectionProps) {
  const { t } = useT()
  const { draft, change } = props
  // Selects the warning's wording and shows the public reply card. That card offers the like
  // option only if a Facebook account is among those the auto-reply applies to.
  const isComment = draft.triggerType === 'comment_keyword'
  // A story reply gets the delay select and the optional-keywords hint, but no any-word switch.
  const isStory = draft.triggerType === 'story_reply'
  // Hiding the keyword input doesn't clear it: the switch reports `matchAny` alone, so `keywords`
  // isn't touched by it.
  const takesAnyWord = hasAnyWordSwitchedOn(draft)

  return (
    <>
      {!takesAnyWord && (
        <Field
          label={t('flows.keywords.label')}
          hint={t(isStory ? 'flows.keywords.optional' : 'flows.keywords.hint')}
        >
          <KeywordInput {...bindField(props, 'keywords')} />
        </Field>
      )}
      {!isStory && (
        <SwitchToggle
          label={t('flows.keywords.any')}
          hint={t('flows.keywords.anyHint')}
          checked={draft.matchAny}
          onChange={bindField(props, 'matchAny').onChange}
        />
      )}
      {takesAnyWord ? (
        <Message tone="warn">
          {t(isComment ? 'flows.keywords.anyWarnComment' : 'flows.keywords.anyWarnDm')}
        </Message>
      ) : (
        <SwitchToggle
          label={t('flows.keywords.exact')}
          checked={draft.match === 'exact'}
          onChange={(isExact) => change({ match: isExact ? 'exact' : 'contains' })}
        />
      )}
      {isStory && <StoryDelaySelect {...bindField(props, 'delayMinutes')} />}
      {isComment && (
        <ToggleCard
          label={t('flows.publicReply.toggle')}
          hint={t('flows.publicReply.variations')}
          on={draft.publicReplyOn}
          onToggle={bindField(props, 'publicReplyOn').onChange}
        >
          <PublicReplyFields
            publicReplies={draft.publicReplies}
            likeComment={draft.likeComment}
            canLike={hasFacebook(props)}
            onChange={change}
          />
        </ToggleCard>
      )}
    </>
  )
}

/** An auto-reply without selected accounts applies to all accounts. */
const hasFacebook = ({ draft: { channelIds }, context }: SectionProps): boolean =>
  context.accounts.some(
    ({ id, platform }) => platform === 'facebook' && (channelIds.length === 0 || channelIds.includes(id)),
  )
