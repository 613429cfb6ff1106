import { reloadApp } from './nativeBridge.ts'

/**
 * Safari's engine keeps the page that somebody leaves, for the way back, and with it the database transactions
 * that it had open. The next page would wait for them for ever, so they end with the page.
 */
export function endTransactionsWithPage(): void {
  if (!navigator.vendor.startsWith('Apple')) return
  const open = new Set<IDBTransaction>()
  const openings = new Set<IDBOpenDBRequest>()
  let isLeft = false

  const begin = IDBDatabase.prototype.transaction
  IDBDatabase.prototype.transaction = function (...wanted) {
    if (isLeft) throw new DOMException('The page has been left.', 'InvalidStateError')
    const transaction = begin.apply(this, wanted)
    open.add(transaction)
    for (const end of ['complete', 'abort']) transaction.addEventListener(end, () => open.delete(transaction))
    return transaction
  }

  const openDatabase = IDBFactory.prototype.open
  IDBFactory.prototype.open = function (...wanted) {
    const opening = openDatabase.apply(this, wanted)
    openings.add(opening)
    for (const end of ['success', 'error']) opening.addEventListener(end, () => openings.delete(opening))
    return opening
  }

  window.addEventListener('pagehide', () => {
    isLeft = true
    for (const { transaction } of openings) {
      if (!transaction) continue
      // It makes the database, and lets go of it only when the handle is closed, too.
      transaction.db.close()
      open.add(transaction)
    }
    for (const transaction of open) {
      try {
        transaction.abort()
      } catch {
        // It is being written, and needs nothing more of this page.
      }
    }
  })

  // The database's handle ended with the page, too.
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted) reloadApp()
  })
}
