/*
 * Shows the settings of heading and text blocks, which share a font choice. For size, style and
 * font, null stands for the default: it is the first option, it is selected when the block has no
 * value, and choosing it sends null, which removes the field.
 */
import {
  HEADING_SIZES,
  type HeadingBlock,
  MAIL_FONTS,
  type MailFont,
  TEXT_STYLES,
  type TextBlock,
} from '../../../../../../shared/mail/document/mailDocument.ts'
import { useT } from '../../../../i18n/useT.ts'
import { BlockChoiceField } from './BlockChoiceField.tsx'
import type { BlockFieldsProps } from './blockFields.ts'

/**
 * The level is a number in the block but a string among the options, so it is converted both ways:
 * a stored 1 selects '1', and choosing '2' sends the number 2.
 */
export function MailHeadingFields({ block, change }: BlockFieldsProps<HeadingBlock>) {
  const { t } = useT()
  return (
    <>
      <BlockChoiceField
        label={t('mail.inspector.headingLevel')}
        options={['1', '2']}
        value={block.level === 1 ? '1' : '2'}
        text={(level) => t(level === '1' ? 'mail.inspector.headingLarge' : 'mail.inspector.headingSmall')}
        onChange={(level) => change({ level: level === '1' ? 1 : 2 })}
      />
      <BlockChoiceField
        label={t('mail.inspector.headingSize')}
        options={[null, ...HEADING_SIZES]}
        value={block.size ?? null}
        text={(size) => t(`mail.inspector.size.${size ?? 'default'}`)}
        onChange={(size) => change({ size })}
      />
      <FontField value={block.font} onChange={(font) => change({ font })} />
    </>
  )
}

/**
 * A missing style is undefined in the block but null among the options, so `?? null` is needed to
 * select the default. Its text is the one for 'body'.
 */
export function MailTextFields({ block, change }: BlockFieldsProps<TextBlock>) {
  const { t } = useT()
  return (
    <>
      <BlockChoiceField
        label={t('mail.inspector.textStyle')}
        options={[null, ...TEXT_STYLES]}
        value={block.style ?? null}
        text={(style) => t(`mail.inspector.style.${style ?? 'body'}`)}
        onChange={(style) => change({ style })}
      />
      <FontField value={block.font} onChange={(font) => change({ font })} />
    </>
  )
}

interface FontFieldProps {
  value?: MailFont | null
  onChange: (font: MailFont | null) => void
}

/**
 * A missing font becomes null through the default value, and a stored null stays null. Both select
 * the first option, which has the text for 'brand'.
 */
function FontField({ value = null, onChange }: FontFieldProps) {
  const { t } = useT()
  return (
    <BlockChoiceField
      label={t('mail.inspector.font')}
      options={[null, ...MAIL_FONTS]}
      value={value}
      text={(font) => t(`mail.inspector.font.${font ?? 'brand'}`)}
      onChange={onChange}
    />
  )
}
