/*
 * Lists what a page check has found, errors before warnings, and puts in front of a finding a link
 * or button that leads to its place where one is known. `CheckList` merges both lists and passes
 * the remaining props on to `FindingLocation`, which picks the destination from the finding's code
 * and block id.
 */
import { CircleAlert, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import type { PageCheckResult, PageFinding } from '../../../../../../shared/pages/check/checkPage.ts'
import type { PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../../i18n/useT.ts'

interface CheckListProps extends PageCheckResult {
  wsId: string
  blocks: PageBlock[]
  onBlock: (blockId: string) => void
  onSettings: () => void
}

export function CheckList({ errors, warnings, ...locationProps }: CheckListProps) {
  const { t } = useT()
  // Without this, an empty list element would remain on the page.
  if (errors.length + warnings.length === 0) return null
  return (
    <ul className="bm-page-findings">
      {[...errors, ...warnings].map((finding, index) => (
        <li key={`${finding.code} ${finding.blockId}`}>
          {index < errors.length ? (
            <CircleAlert className="bm-page-error" size={18} aria-hidden />
          ) : (
            <TriangleAlert className="bm-page-warning" size={18} aria-hidden />
          )}
          <span>
            <FindingLocation finding={finding} {...locationProps} />
            {t(`pages.check.${finding.code}`)}
          </span>
        </li>
      ))}
    </ul>
  )
}

type FindingLocationProps = Omit<CheckListProps, keyof PageCheckResult> & { finding: PageFinding }

function FindingLocation({ finding, wsId, blocks, onBlock, onSettings }: FindingLocationProps): ReactNode {
  const { t } = useT()
  const { code, blockId } = finding
  // A missing handle is a matter of the workspace, not of this page, so it links to the page list.
  if (code === 'handle_missing')
    return (
      <>
        {<Link to={`/w/${wsId}/pages`}>{t('pages.title')}</Link>}
        {formatNameAndValue('')}
      </>
    )
  if (!blockId) {
    // Of the findings without a block, just these codes are fixed in the settings. Others get no
    // location, only their text.
    const isInSettings = ['placeholder', 'suspicious_meta', 'image_missing', 'seo_description'].includes(code)
    return isInSettings && <LocationButton name={t('pages.tab.settings')} onPress={onSettings} />
  }
  // The findings may be older than the blocks. If the block has been removed, the index is -1,
  // `block` and `name` are undefined, and no button appears.
  const index = blocks.findIndex(({ id }) => id === blockId)
  const block = blocks[index]
  // Numbered from one for the reader: index 2 gives "3." and the name of the block's type.
  const name = block && `${index + 1}. ${t(`pages.block.${block.type}`)}`
  return name && <LocationButton name={name} onPress={() => onBlock(blockId)} />
}

const LocationButton = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <>
    <button type="button" className="bm-link" onClick={onPress}>
      {name}
    </button>
    {formatNameAndValue('')}
  </>
)
