import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import type { PageCheckResult } from '../../../../../../shared/pages/check/checkPage.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { serializeEdit } from '../../../../components/editing/mergeRules.ts'
import { useRecordChange } from '../../../../components/editing/useRecordChange.ts'
import { useInMemoryState } from '../../../../components/hooks/useInMemoryState.ts'
import { useIsMounted } from '../../../../components/hooks/useIsMounted.ts'
import { useIsSamePath } from '../../../../components/hooks/useIsSamePath.ts'
import { deletePage, publishPage, unpublishPage } from '../../../../data/pages/pages.ts'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm, confirmDelete } from '../../../../services/confirm.ts'
import { notify } from '../../../../services/notices.ts'
import type { PageAddress } from '../settings/usePageAddress.ts'
import type { PageWriting } from '../usePageEdit.ts'

export interface PublishOutcome extends PageCheckResult {
  ok: boolean
  url: string
  /**
   * The page's name and content at the attempt to publish, from `serializeEdit`. If the page is different now,
   * `usePageChecks` updates the errors. Empty after the editor was closed and opened again.
   */
  serializedEdit: string
}

interface PublishingOptions {
  wsId: string
  page: PageRecord
  writing: PageWriting
  /** The page's public URL. Empty while it has none. */
  url: string
  address: PageAddress
  /** Opens the settings tab, which has the address field. */
  onAddress: () => void
}

export type Publishing = ReturnType<typeof usePublishing>

const textsOf = (name: 'publish' | 'unpublish' | 'delete') =>
  ({ unsure: `pages.editor.unsure.${name}`, notDone: `pages.editor.notDone.${name}` }) as const

export function usePublishing({ wsId, page, writing, url, address, onAddress }: PublishingOptions) {
  const { t } = useT()
  const navigate = useNavigate()
  const isShown = useIsMounted()
  const isStillHere = useIsSamePath()
  const pageId = page.id
  const listPath = `/w/${wsId}/pages`
  const editorLink = { path: `${listPath}/${pageId}`, name: writing.edit.name || t('pages.editor.untitled') }
  const { error, fail, attempt, change } = useRecordChange(writing.reload, editorLink)
  /** Kept when the member leaves the editor, so that the errors to fix are still listed afterwards. */
  const {
    state,
    latest,
    change: changeState,
  } = useInMemoryState<{ outcome: PublishOutcome | null }>(`pages/${pageId}`)
  const isLive = page.status === 'published'

  // An empty `serializedEdit` marks the errors as outdated, since they may have been fixed on another screen meanwhile.
  // biome-ignore lint/correctness/useExhaustiveDependencies: this runs only when the editor opens.
  useEffect(() => {
    const { outcome } = latest()
    if (outcome) changeState({ outcome: outcome.ok ? null : { ...outcome, serializedEdit: '' } })
  }, [])

  /** Saves an address that was typed but not saved yet. Returns false if the member cancels. */
  async function saveAddress(): Promise<boolean> {
    const { isChanged, draft, problem, save } = address
    if (!isChanged) return true
    // Shows the address field, since an error message or a question about the address may follow.
    onAddress()
    if (problem)
      throw new Error(formatNameAndValue(t('pages.settings.address'), t(`pages.slug.problem.${problem}`)))
    const question = {
      title: `…/${draft}`,
      message: `${t('pages.settings.addressMoves')} ${t('pages.qr.printed')}`,
      confirmLabel: t('pages.editor.republish'),
    }
    return (!isLive || (await askConfirm(question))) && (await save())
  }

  const publish = () =>
    attempt(async () => {
      changeState({ outcome: null })
      await writing.saveAndVerify()
      if (!(await saveAddress())) return
      const text = serializeEdit(writing.latest.current)
      const publishedAt = timestampMs(page.publishedAt)
      const answer = await change({
        run: () => publishPage({ wsId, pageId }),
        isDone: (now) => now?.status === 'published' && timestampMs(now.publishedAt) > publishedAt,
        texts: textsOf('publish'),
      })
      const outcome = answer ?? { ok: true, url, errors: [], warnings: [] }
      changeState({ outcome: { ...outcome, serializedEdit: text } })
      if (isShown()) return
      if (outcome.ok) notify({ ...editorLink, isSuccess: true, text: t('pages.editor.published') })
      else notify({ ...editorLink, text: t('pages.editor.toFix', { n: outcome.errors.length }) })
    })

  const unpublish = () =>
    attempt(async () => {
      const message = t('pages.editor.unpublishConfirm')
      if (!(await askConfirm({ message, confirmLabel: t('pages.editor.unpublish') }))) return
      await change({
        run: () => unpublishPage({ wsId, pageId }),
        isDone: (now) => now?.status !== 'published',
        texts: textsOf('unpublish'),
      })
    })

  const remove = () =>
    attempt(async () => {
      const question = isLive ? 'pages.editor.deleteLiveConfirm' : 'pages.editor.deleteConfirm'
      if (!(await confirmDelete(t, t(question)))) return
      await writing.deleteRecord(() =>
        change({
          run: () => deletePage({ wsId, pageId }),
          isDone: (now) => now === null,
          texts: textsOf('delete'),
        }),
      )
      writing.discardChanges()
      if (isStillHere()) navigate(listPath, { replace: true })
    })

  return {
    error,
    fail,
    outcome: state.outcome ?? null,
    publish,
    unpublish,
    remove,
  }
}
