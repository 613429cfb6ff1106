/*
 * Holds the forms of the blocks without a list or a photo: heading, text, button, form, quote and
 * spacer. They keep no state for the values: an input shows a field of `block` and sends its
 * change to `set` as a partial with just that field. Inputs without their own `max` use the
 * default of the text inputs.
 */
import { FORM_BUTTON_MAX, pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { AlignField, ChoiceField } from './ChoiceField.tsx'
import { FormPicker } from './FormPicker.tsx'
import type { FieldsProps } from './fieldsProps.ts'
import { LinkInput } from './LinkInput.tsx'
import { TextArea, TextInput } from './textInputs.tsx'

/**
 * Sizes of a text block. A spacer also has a field called `size`, but with its own choices, so the
 * two maps can't be swapped.
 */
const SIZES = { m: 'pages.field.sizeM', l: 'pages.field.sizeL' } as const
/**
 * Heights of a spacer, which has a small step that text lacks.
 */
const SPACES = { s: 'pages.field.spaceS', m: 'pages.field.spaceM', l: 'pages.field.spaceL' } as const
/**
 * The keys are stored in `variant`; the values are the message keys of the choices.
 */
const BUTTON_STYLES = {
  primary: 'pages.field.buttonPrimary',
  secondary: 'pages.field.buttonSecondary',
} as const

/**
 * The small line above the heading has no limit of its own, so it gets the 120 characters
 * `TextInput` falls back to. The heading is limited by `pageLimits.heading`.
 */
export function HeadingFields({ block, set }: FieldsProps<'heading'>) {
  const { t } = useT()
  return (
    <>
      <Field label={t('pages.field.eyebrow')}>
        <TextInput value={block.eyebrow} onChange={(eyebrow) => set({ eyebrow })} />
      </Field>
      <Field label={t('pages.field.heading')}>
        <TextInput max={pageLimits.heading} value={block.text} onChange={(text) => set({ text })} />
      </Field>
      <AlignField block={block} set={set} />
    </>
  )
}

/**
 * The text gets six rows instead of the usual three and its own limit in place of the default of
 * 2000. `AlignField` receives the block and `set` themselves, while `ChoiceField` gets a single
 * value and a handler that builds the partial.
 */
export function TextFields({ block, set }: FieldsProps<'text'>) {
  const { t } = useT()
  return (
    <>
      <Field label={t('pages.field.text')} hint={t('pages.field.textHint')}>
        <TextArea rows={6} max={pageLimits.text} value={block.text} onChange={(text) => set({ text })} />
      </Field>
      <div className="bm-page-pair">
        <AlignField block={block} set={set} />
        <ChoiceField
          label="pages.field.size"
          value={block.size}
          texts={SIZES}
          onChange={(size) => set({ size })}
        />
      </div>
    </>
  )
}

/**
 * The link field stays visible while the label is empty, unlike the optional button of a hero
 * block. `hasForm` controls two things that belong together: the hint about linking to the form,
 * and whether `LinkInput` accepts "#form". Changing just one would suggest a link that is then
 * marked as an error, or allow one without saying so.
 */
export function ButtonFields({ block, set, hasForm }: FieldsProps<'button'>) {
  const { t } = useT()
  return (
    <>
      <Field label={t('pages.field.buttonLabel')}>
        <TextInput max={pageLimits.label} value={block.label} onChange={(label) => set({ label })} />
      </Field>
      <Field label={t('pages.field.link')} hint={hasForm ? t('pages.field.formAnchor') : undefined}>
        <LinkInput allowForm={hasForm} value={block.href} onChange={(href) => set({ href })} />
      </Field>
      <div className="bm-page-pair">
        <ChoiceField
          label="pages.field.buttonStyle"
          value={block.variant}
          texts={BUTTON_STYLES}
          onChange={(variant) => set({ variant })}
        />
        <AlignField block={block} set={set} />
      </div>
    </>
  )
}

/**
 * The block stores only the id of the form, next to its own heading, text and button label. The
 * label is limited by `FORM_BUTTON_MAX`, not by the `pageLimits.label` that other buttons use. The
 * picker alone needs `wsId`, `ctx` and `canEdit`, so they are passed on to it and not used
 * elsewhere.
 */
export function FormFields({ block, set, wsId, ctx, canEdit }: FieldsProps<'form'>) {
  const { t } = useT()
  return (
    <>
      <GroupField label={t('pages.field.form')}>
        <FormPicker
          wsId={wsId}
          value={block.formId}
          ctx={ctx}
          canEdit={canEdit}
          onChange={(formId) => set({ formId })}
        />
      </GroupField>
      <Field label={t('pages.field.heading')}>
        <TextInput max={pageLimits.heading} value={block.heading} onChange={(heading) => set({ heading })} />
      </Field>
      <Field label={t('pages.field.text')}>
        <TextArea max={pageLimits.lede} value={block.text} onChange={(text) => set({ text })} />
      </Field>
      <Field label={t('pages.field.buttonLabel')} hint={t('pages.field.formButtonHint')}>
        <TextInput max={FORM_BUTTON_MAX} value={block.button} onChange={(button) => set({ button })} />
      </Field>
    </>
  )
}

/**
 * The quote shares its limit with the introductory texts of other blocks, `pageLimits.lede`. Name
 * and detail are single lines of at most 120 characters.
 */
export function QuoteFields({ block, set }: FieldsProps<'quote'>) {
  const { t } = useT()
  return (
    <>
      <Field label={t('pages.field.quote')} hint={t('pages.field.quoteHint')}>
        <TextArea max={pageLimits.lede} value={block.text} onChange={(text) => set({ text })} />
      </Field>
      <Field label={t('pages.field.quoteName')}>
        <TextInput value={block.name} onChange={(name) => set({ name })} />
      </Field>
      <Field label={t('pages.field.quoteDetail')}>
        <TextInput value={block.detail} onChange={(detail) => set({ detail })} />
      </Field>
    </>
  )
}

/**
 * Height and line are independent: switching the line on or off sends only `line`, so the chosen
 * size stays.
 */
export function SpacerFields({ block, set }: FieldsProps<'spacer'>) {
  const { t } = useT()
  return (
    <div className="bm-page-pair">
      <ChoiceField
        label="pages.field.size"
        value={block.size}
        texts={SPACES}
        onChange={(size) => set({ size })}
      />
      <Check checked={block.line} onChange={(line) => set({ line })}>
        {t('pages.field.line')}
      </Check>
    </div>
  )
}
