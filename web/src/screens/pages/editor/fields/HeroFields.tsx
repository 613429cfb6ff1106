/*
 * Builds the editing form of a hero block from its current values. A change leaves as a partial
 * block through `set`, and the new value comes back in `block`, so no copy is kept here. Two parts
 * depend on other fields: the alternative text needs a photo, and the link needs a button label.
 */
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { ChoiceField } from './ChoiceField.tsx'
import type { FieldsProps } from './fieldsProps.ts'
import { LinkInput } from './LinkInput.tsx'
import { MediaField } from './MediaField.tsx'
import { TextArea, TextInput } from './textInputs.tsx'

/**
 * Keys are the values stored in `layout`, values are message keys. `as const` keeps the messages
 * as literal types instead of plain strings.
 */
const LAYOUTS = {
  avatar: 'pages.hero.avatar',
  cover: 'pages.hero.cover',
  split: 'pages.hero.split',
  center: 'pages.hero.center',
} as const

export function HeroFields({ block, set, wsId, ctx, canEdit, hasForm }: FieldsProps<'hero'>) {
  const { t } = useT()
  // `set` takes a partial only at the top level, so the nested `button` must be passed whole. Each
  // handler spreads the old one first: a new label on { label: 'Book', href: '#form' } keeps
  // "#form". Emptying the label hides the link field but leaves `href` in the object.
  const { layout, eyebrow, heading, text, mediaId, alt, button } = block
  // Names both the visible group and the section inside `MediaField`, so the two stay the same
  // when the layout changes.
  const photoLabel = t(layout === 'avatar' ? 'pages.field.avatar' : 'pages.field.image')
  return (
    <>
      <ChoiceField
        label="pages.field.layout"
        value={layout}
        texts={LAYOUTS}
        onChange={(chosen) => set({ layout: chosen })}
      />
      <Field label={t('pages.field.eyebrow')} hint={t('pages.field.eyebrowHint')}>
        <TextInput value={eyebrow} onChange={(value) => set({ eyebrow: value })} />
      </Field>
      <Field label={t('pages.field.heading')}>
        <TextInput max={pageLimits.heading} value={heading} onChange={(value) => set({ heading: value })} />
      </Field>
      <Field label={t('pages.field.text')}>
        <TextArea max={pageLimits.lede} value={text} onChange={(value) => set({ text: value })} />
      </Field>
      <GroupField label={photoLabel} hint={layout === 'avatar' ? t('pages.field.avatarHint') : undefined}>
        <MediaField
          wsId={wsId}
          label={photoLabel}
          mediaId={mediaId}
          ctx={ctx}
          canEdit={canEdit}
          onChange={set}
        />
      </GroupField>
      {mediaId && (
        <Field label={t('pages.field.alt')} hint={t('pages.field.altHint')}>
          <TextInput max={pageLimits.alt} value={alt} onChange={(value) => set({ alt: value })} />
        </Field>
      )}
      <Field label={t('pages.field.buttonLabel')} hint={t('pages.field.buttonOptional')}>
        <TextInput
          max={pageLimits.label}
          value={button.label}
          onChange={(label) => set({ button: { ...button, label } })}
        />
      </Field>
      {button.label && (
        <Field label={t('pages.field.link')} hint={hasForm ? t('pages.field.formAnchor') : undefined}>
          <LinkInput
            allowForm={hasForm}
            value={button.href}
            onChange={(href) => set({ button: { ...button, href } })}
          />
        </Field>
      )}
    </>
  )
}
