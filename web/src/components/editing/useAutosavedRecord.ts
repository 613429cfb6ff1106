/*
 * Ties an autosaver to the life of a React component: it is created once, opened after mounting,
 * and its store drives the renders. Callers get that state together with the autosaver's own
 * functions.
 */
import { useEffect, useLayoutEffect, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { useStore } from '../../utils/createStore.ts'
import { createAutosaver } from './createAutosaver.ts'
import type { OpenOptions, ScreenOptions } from './EditedRecord.ts'

/** Edits a record that saves itself. See `createAutosaver`. */
export function useAutosavedRecord<Item extends { updatedAt?: unknown }, Edit extends object>(
  options: OpenOptions<Item, Edit> & ScreenOptions,
) {
  const { t } = useT()
  // Later renders don't create another autosaver, so changed options reach it only through
  // `screenOptions`.
  const [opened] = useState(() => createAutosaver(options))
  const { loadError, ...state } = useStore(opened.store)
  // Runs after each render, and before the effect below, so `open` already finds the current
  // options.
  useLayoutEffect(() => {
    Object.assign(opened.screenOptions, options)
  })
  // What `open` returns serves as the cleanup on unmounting.
  useEffect(() => opened.open(), [opened])
  return {
    ...state,
    loadErrorText: loadError ? errorText(t, loadError) : '',
    tryAgain: opened.load,
    setEdit: opened.setEdit,
    correct: opened.correct,
    readLatest: opened.readLatest,
    save: opened.save,
    flush: opened.flush,
    discardChanges: opened.discardChanges,
    discardUnsavableText: opened.discardUnsavableText,
  }
}
