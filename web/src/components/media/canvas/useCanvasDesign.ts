/*
 * Holds the design that is being edited, together with the page on show, the selection and the
 * undo history. Edits pass through `changeDoc`, which computes the new document from `latest`,
 * records a snapshot of it unless the change is unfinished, and hands it to `show`, which updates
 * the ref and the React state together. Undo and redo go the other way: a JSON snapshot from the
 * history is parsed and shown by `restore`. Selecting a layer or changing page goes straight to
 * `show`, so neither becomes an undo step.
 */
import { useRef, useState } from 'react'
import type { CanvasDoc, CanvasPage } from '../../../../../shared/media/canvas/document.ts'
import type { CanvasLayer, PlacedLayer } from '../../../../../shared/media/canvas/layers.ts'
import { EditHistory } from '../../editing/EditHistory.ts'

const MAX_STEPS = 60

/**
 * How undo treats a change. `separate`: as one step. `merged`: in one step with a change just before. `unfinished`: not
 * at all, as during a drag.
 */
export type UndoStep = 'separate' | 'merged' | 'unfinished'

interface Design {
  doc: CanvasDoc
  /** The design without an unfinished drag, so that the thumbnails of the pages needn't follow every move. */
  docWithoutDrag: CanvasDoc
  pageIndex: number
  selectedId: string | null
  isChanged: boolean
  canUndo: boolean
  canRedo: boolean
}

type View = Partial<Pick<Design, 'pageIndex' | 'selectedId'>>

export type CanvasDesign = ReturnType<typeof useCanvasDesign>

/**
 * `restore` puts the parsed snapshot in place of the whole document, so a field left out here
 * would not survive an undo.
 */
const snapshotOf = ({ pages, size }: CanvasDoc): string => JSON.stringify({ pages, size })

/** The page to show after undo or redo. */
function findChangedPage({ doc: { pages }, pageIndex }: Design, next: CanvasDoc): number {
  const differs = (index: number) => JSON.stringify(pages[index]) !== JSON.stringify(next.pages[index])
  // The page on show wins if it differs, otherwise the first page that does. If undo takes away
  // the third of three pages while it is on show, index 2 differs and is then limited to 1, the
  // last page left. With no difference at all, the index stays.
  const changed = differs(pageIndex) ? pageIndex : next.pages.findIndex((_, index) => differs(index))
  return Math.min(changed < 0 ? pageIndex : changed, next.pages.length - 1)
}

/** Each change builds on the ref `latest`, because several changes may come before the next render. */
export function useCanvasDesign(initialDoc: CanvasDoc, onRecorded: () => void) {
  const [design, setDesign] = useState<Design>({
    doc: initialDoc,
    docWithoutDrag: initialDoc,
    pageIndex: 0,
    selectedId: null,
    isChanged: false,
    canUndo: false,
    canRedo: false,
  })
  const latest = useRef(design)
  // The history sits in a mutable holder, so `openDesign` can replace it without a render of its
  // own, and the initializer keeps it from being built again on each render.
  const [undoState] = useState(() => ({ history: new EditHistory(snapshotOf(design.doc), MAX_STEPS) }))

  function show(changes: Partial<Design>) {
    // These flags are read from the history here, so a change must be recorded before `show` is
    // called, or the undo and redo buttons lag one step behind.
    const { isChanged, canUndo, canRedo } = undoState.history
    latest.current = { ...latest.current, ...changes, isChanged, canUndo, canRedo }
    setDesign(latest.current)
  }

  function changeDoc(
    update: (doc: CanvasDoc, pageIndex: number) => CanvasDoc,
    step: UndoStep,
    view: View = {},
  ) {
    const doc = update(latest.current.doc, latest.current.pageIndex)
    // Neither the history nor `docWithoutDrag` moves during a drag. `finishDrag` later records the
    // document as it then is, which makes the whole drag one undo step.
    if (step === 'unfinished') return show({ doc, ...view })
    undoState.history.record(snapshotOf(doc), step === 'merged')
    onRecorded()
    show({ doc, docWithoutDrag: doc, ...view })
  }

  function changePage(update: (page: CanvasPage) => CanvasPage, step: UndoStep, view?: View) {
    const change = (doc: CanvasDoc, index: number) => ({
      ...doc,
      pages: doc.pages.with(index, update(doc.pages[index] as CanvasPage)),
    })
    changeDoc(change, step, view)
  }

  function addLayer(layer: PlacedLayer) {
    changePage((page) => ({ ...page, layers: [...page.layers, layer] }), 'separate', { selectedId: layer.id })
  }

  function changeLayer(id: string, fields: Partial<CanvasLayer>, step: UndoStep) {
    const change = (layer: CanvasLayer) =>
      layer.id === id ? ({ ...layer, ...fields } as CanvasLayer) : layer
    changePage((page) => ({ ...page, layers: page.layers.map(change) }), step)
  }

  function removeLayer(id: string) {
    // Removing a layer that isn't selected leaves the selection alone.
    const selectedId = latest.current.selectedId === id ? null : latest.current.selectedId
    const without = (page: CanvasPage) => ({ ...page, layers: page.layers.filter((one) => one.id !== id) })
    changePage(without, 'separate', { selectedId })
  }

  function restore(snapshot: string | undefined) {
    if (snapshot === undefined) return
    const doc = JSON.parse(snapshot) as CanvasDoc
    const pageIndex = findChangedPage(latest.current, doc)
    onRecorded()
    show({ doc, docWithoutDrag: doc, pageIndex, selectedId: null })
  }

  function openDesign(doc: CanvasDoc) {
    // A fresh history starts at the opened document, so undo can't lead back into the previous
    // design.
    undoState.history = new EditHistory(snapshotOf(doc), MAX_STEPS)
    show({ doc, docWithoutDrag: doc, pageIndex: 0, selectedId: null })
  }

  const page = design.doc.pages[design.pageIndex] as CanvasPage
  // `selected` never holds a photo, even if its id is selected, so the Delete key in
  // `handleDesignKey` can't remove the photo.
  return {
    ...design,
    page,
    selected: page.layers.find(
      (layer): layer is PlacedLayer => layer.id === design.selectedId && layer.kind !== 'photo',
    ),
    changeDoc,
    changePage,
    addLayer,
    changeLayer,
    removeLayer,
    finishDrag: () => changeDoc((doc) => doc, 'separate'),
    select: (selectedId: string | null) => show({ selectedId }),
    goTo: (pageIndex: number) => show({ pageIndex, selectedId: null }),
    openDesign,
    undo: () => restore(undoState.history.undo()),
    redo: () => restore(undoState.history.redo()),
  }
}
