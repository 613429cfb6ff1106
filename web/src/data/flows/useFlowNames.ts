/*
 * Reads the names of the given auto-replies once, without following later changes, and returns
 * them by id. Until all reads have succeeded, the former names stay, at first an empty record.
 */
import { getDoc } from 'firebase/firestore'
import { useEffect, useState } from 'react'
import { parseText, toRecord } from '../../../../shared/stored.ts'
import { wsDocument } from '../../services/wsRecords.ts'

export function useFlowNames(wsId: string, flowIds: readonly string[]): Record<string, string> {
  // A string without duplicates and in a fixed order, so that a new array with the same ids does
  // not start the effect again.
  const ids = [...new Set(flowIds)].sort().join(' ')
  const [names, setNames] = useState<Record<string, string>>({})

  useEffect(() => {
    let isCurrent = true
    const nameOf = async (id: string) => {
      const flow = await getDoc(wsDocument(wsId, 'flows', id))
      return [id, parseText(toRecord(flow.data()).name) ?? '']
    }
    // Splitting an empty string gives [''], which would request a document without an id.
    const idList = ids.split(' ').filter(Boolean)
    Promise.all(idList.map(nameOf)).then(
      (found) => isCurrent && setNames(Object.fromEntries(found)),
      (error) => console.error('[booking] flows', error),
    )
    return () => {
      isCurrent = false
    }
  }, [wsId, ids])

  return names
}
