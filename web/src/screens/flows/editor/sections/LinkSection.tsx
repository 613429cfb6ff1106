/*
 * Edits the message that carries a link, together with the link's address, click tags and optional
 * button. The values sit in one nested object, `draft.link`, and the fields here change it through
 * `edit`. Tags and button appear once there is an address, and `AddOns` follows with the same
 * props.
 */
import type { FlowTemplate } from '../../../../../../shared/flows/flow.ts'
import { hasLinkPlaceholder, removeLinkPlaceholder } from '../../../../../../shared/flows/linkPlaceholder.ts'
import { ButtonTextField } from '../../../../components/flows/ButtonTextField.tsx'
import { TextField } from '../../../../components/flows/TextField.tsx'
import { UrlField } from '../../../../components/flows/UrlField.tsx'
import type { LinkForm } from '../../../../data/flows/flowForm.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { TagListPicker } from '../../steps/TagListPicker.tsx'
import { ToggleCard } from '../../steps/ToggleCard.tsx'
import { AddOns } from './AddOns.tsx'
import type { SectionProps } from './sectionProps.ts'

/**
 * Templates without an entry fall back to `flows.link.url` below, so a new template needs a line
 * here only if its address needs a special label.
 */
const URL_LABELS: Partial<Record<FlowTemplate, MessageKey>> = {
  ask_review: 'flows.link.reviewUrl',
  ref_link: 'flows.link.pageUrl',
}

export function LinkSection(props: SectionProps) {
  const { t } = useT()
  const { draft, change, context } = props
  const { link } = draft
  // An address of nothing but spaces counts as missing. The hint about the missing placeholder
  // then stays away as well, as there is no link to place yet.
  const hasUrl = link.url.trim() !== ''
  const isReview = draft.template === 'ask_review'
  // `change` takes whole top-level fields, so the other parts of `link` have to be sent along or
  // they would be lost. Two edits touch a second part: a new `url` sets `code` to null unless just
  // the spaces around it differ, and switching the button on takes the placeholder out of `text`.
  // Switching it off doesn't put the placeholder back.
  const edit = (changes: Partial<LinkForm>) => change({ link: { ...link, ...changes } })

  return (
    <>
      <TextField
        label={t('flows.link.label')}
        hint={hasUrl && !link.asButton && !hasLinkPlaceholder(link.text) && t('flows.link.missingToken')}
        placeholder={t('flows.link.placeholder')}
        rows={3}
        focused
        value={link.text}
        onChange={(text) => edit({ text })}
      />
      <UrlField
        label={t(URL_LABELS[draft.template] ?? 'flows.link.url')}
        hint={t(isReview ? 'flows.link.reviewUrlHint' : 'flows.link.urlHint')}
        value={link.url}
        onChange={(url) => edit({ url, code: url.trim() === link.url.trim() ? link.code : null })}
      />
      {hasUrl && (
        <>
          <fieldset className="bm-group">
            <legend className="bm-label">{t('flows.link.clickTags')}</legend>
            <TagListPicker {...context} value={link.tagIds} onChange={(tagIds) => edit({ tagIds })} />
            <p className="bm-hint">{t('flows.link.clickTagsHint')}</p>
          </fieldset>
          <ToggleCard
            label={t('flows.link.asButton')}
            on={link.asButton}
            onToggle={(asButton) =>
              edit(asButton ? { asButton, text: removeLinkPlaceholder(link.text) } : { asButton })
            }
          >
            <ButtonTextField
              label={t('flows.link.buttonLabel')}
              hint={t('flows.link.buttonHint')}
              value={link.button}
              onChange={(button) => edit({ button })}
            />
          </ToggleCard>
        </>
      )}
      <AddOns {...props} />
    </>
  )
}
