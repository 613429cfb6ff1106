/*
 * Shows the settings of the two layout blocks: the height of a spacer, and the ratio and stacking
 * of columns. The choices are the keys of shared tables, so those tables decide which sizes and
 * ratios exist and in which order they appear.
 */
import { changeColumnRatio } from '../../../../../../shared/mail/document/blockChanges.ts'
import {
  COLUMN_RATIOS,
  type ColumnRatio,
  type ColumnsBlock,
  SPACER_HEIGHTS,
  type SpacerBlock,
  type SpacerSize,
} from '../../../../../../shared/mail/document/mailDocument.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { BlockChoiceField } from './BlockChoiceField.tsx'
import type { BlockFieldsProps } from './blockFields.ts'

const HEIGHTS = Object.keys(SPACER_HEIGHTS) as SpacerSize[]
/**
 * These keys are shown to the user as they are, while the spacer sizes get a translated text.
 */
const RATIOS = Object.keys(COLUMN_RATIOS) as ColumnRatio[]

export function MailSpacerFields({ block, change }: BlockFieldsProps<SpacerBlock>) {
  const { t } = useT()
  return (
    <BlockChoiceField
      label={t('mail.inspector.spacerSize')}
      options={HEIGHTS}
      value={block.size}
      text={(size) => t(`mail.inspector.spacer.${size}`)}
      onChange={(size) => change({ size })}
    />
  )
}

/**
 * A new ratio is sent together with the columns that `changeColumnRatio` derives from the current
 * block. If only `ratio` were sent, `cols` would still be those of the old ratio.
 */
export function MailColumnsFields({ block, change }: BlockFieldsProps<ColumnsBlock>) {
  const { t } = useT()
  return (
    <>
      <BlockChoiceField
        label={t('mail.inspector.columnsRatio')}
        options={RATIOS}
        value={block.ratio}
        text={(ratio) => ratio}
        onChange={(ratio) => change({ ratio, cols: changeColumnRatio(block, ratio).cols })}
      />
      <Check checked={block.stack} onChange={(stack) => change({ stack })}>
        {t('mail.inspector.columnsStack')}
      </Check>
    </>
  )
}
