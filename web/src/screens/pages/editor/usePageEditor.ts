import { useState } from 'react'
import { normalizePage, type PageDocument } from '../../../../../shared/pages/document/normalizePage.ts'
import { type BlockType, newBlock } from '../../../../../shared/pages/document/pageDocument.ts'
import { mergeContent } from '../../../components/editing/contentRules.ts'
import { mergePageParts } from '../../../components/pages/merging/mergePage.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import {
  addBlock,
  copyBlock,
  countBlocksAndItems,
  moveBlock,
  type PageChange,
  patchBlock,
  removeBlock,
} from './pageChanges.ts'
import type { PageWriting } from './usePageEdit.ts'

export type PageTab = 'blocks' | 'look' | 'settings' | 'stats'

interface Removal {
  before: PageDocument
  after: PageDocument
  /**
   * The block below which "Removed" is shown: the one that lost an item, or the one above a removed block. Null for the
   * top of the list.
   */
  noticeBlockId: string | null
}

export type PageEditorState = ReturnType<typeof usePageEditor>

export function usePageEditor({ readLatest, setEdit }: PageWriting) {
  const { t } = useT()
  const [tab, setTab] = useState<PageTab>('blocks')
  const [openId, setOpenId] = useState<string | null>(null)
  /** The preview scrolls to this block. */
  const [lastEditedId, setLastEditedId] = useState<string | null>(null)
  const [focusRequest, setFocusRequest] = useState<{ id: string } | null>(null)
  const [removal, setRemoval] = useState<Removal | null>(null)
  /** The new position of a moved block, for screen readers. */
  const [announcement, setAnnouncement] = useState('')

  function change(applyChange: PageChange, noticeBlockId: string | null = null) {
    const before = readLatest().content
    const after = applyChange(before)
    if (after === before) return
    setEdit((previous) => ({ ...previous, content: after }))
    if (countBlocksAndItems(after) < countBlocksAndItems(before)) setRemoval({ before, after, noticeBlockId })
  }

  function show(id: string) {
    setTab('blocks')
    setOpenId(id)
    setLastEditedId(id)
    setFocusRequest({ id })
  }

  return {
    tab,
    setTab,
    openId,
    lastEditedId,
    focusRequest,
    show,
    change,
    add(type: BlockType) {
      const block = newBlock(type)
      if (!block) return
      change(addBlock(block))
      show(block.id)
    },
    announcement,
    removal,
    undoRemoval() {
      if (!removal) return
      const { before, after } = removal
      // A three-way merge with `after` as its base: one side goes back to `before`, the other has the later changes.
      // The later changes win a conflict.
      const restored = mergeContent(mergePageParts, after, before, readLatest().content, 'remote').content
      // A page has a maximum number of blocks and items. Saving would cut off the rest, so nothing is restored.
      if (countBlocksAndItems(normalizePage(restored)) < countBlocksAndItems(restored)) {
        notify({ text: t('pages.editor.full') })
        return
      }
      change(() => restored)
      setRemoval(null)
    },
    blockEvents: {
      onToggle(id: string) {
        setOpenId((open) => (open === id ? null : id))
        setLastEditedId(id)
      },
      onPatch: (id: string, fields: object) => change(patchBlock(id, fields), id),
      onMove(id: string, step: 1 | -1) {
        change(moveBlock(id, step))
        setLastEditedId(id)
        const { blocks } = readLatest().content
        const index = blocks.findIndex((block) => block.id === id)
        const type = blocks[index]?.type
        if (type)
          setAnnouncement(formatNameAndValue(t(`pages.block.${type}`), `${index + 1} / ${blocks.length}`))
      },
      onCopy: (id: string) => change(copyBlock(id)),
      onRemove(id: string) {
        const { blocks } = readLatest().content
        const above = blocks[blocks.findIndex((block) => block.id === id) - 1]?.id ?? null
        change(removeBlock(id), above)
        setLastEditedId(above)
      },
    },
  }
}

export type BlockEvents = PageEditorState['blockEvents']
