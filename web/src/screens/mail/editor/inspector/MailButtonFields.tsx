/*
 * Shows the settings of a button block: its link, text, variant and full width. Each control sends
 * only the field that it edits through `change`, and reads its value from the block again on the
 * next render.
 */
import { type ButtonBlock, MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { cleanMailLine } from '../../../../../../shared/mail/document/mailValues.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { BlockChoiceField } from './BlockChoiceField.tsx'
import { BlockLinkField } from './BlockLinkField.tsx'
import { BlockTextField } from './BlockTextField.tsx'
import type { BlockFieldsProps } from './blockFields.ts'

/**
 * Message keys for the variants. `as const` keeps them as literal types instead of widening them
 * to `string`.
 */
const VARIANTS = { fill: 'mail.inspector.buttonFill', outline: 'mail.inspector.buttonOutline' } as const

/**
 * Exported so that other code can find the text input by its id. The id is fixed, so it is unique
 * only while one set of button fields is on the page.
 */
export const BUTTON_TEXT_ID = 'bm-button-text'

interface MailButtonFieldsProps extends BlockFieldsProps<ButtonBlock> {
  /**
   * Only passed on to the link field, which suggests it as a target.
   */
  websiteUrl?: string
}

export function MailButtonFields({ websiteUrl, block, change }: MailButtonFieldsProps) {
  const { t } = useT()
  return (
    <>
      <BlockLinkField
        blockId={block.id}
        value={block.href}
        websiteUrl={websiteUrl}
        onChange={(href) => change({ href })}
      />
      <BlockTextField
        id={BUTTON_TEXT_ID}
        label={t('mail.inspector.buttonLabel')}
        value={block.label}
        limit={MAIL_LIMITS.label}
        clean={cleanMailLine}
        onChange={(label) => change({ label })}
      />
      <BlockChoiceField
        label={t('mail.inspector.buttonVariant')}
        options={['fill', 'outline']}
        value={block.variant}
        text={(variant) => t(VARIANTS[variant])}
        onChange={(variant) => change({ variant })}
      />
      <Check checked={block.full} onChange={(full) => change({ full })}>
        {t('mail.inspector.buttonFull')}
      </Check>
    </>
  )
}
