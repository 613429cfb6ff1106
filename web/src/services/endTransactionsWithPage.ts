import { reloadApp } from './nativeBridge.ts'

/**
 * Safari keeps a page in memory for the Back button, together with its open IndexedDB transactions. These would block
 * the next page, so they are aborted when the page is left.
 */
export function endTransactionsWithPage(): void {
  if (!navigator.vendor.startsWith('Apple')) return
  const openTransactions = new Set<IDBTransaction>()
  const openRequests = new Set<IDBOpenDBRequest>()
  let isPageLeft = false

  const startTransaction = IDBDatabase.prototype.transaction
  IDBDatabase.prototype.transaction = function (...wanted) {
    if (isPageLeft) throw new DOMException('The page has been left.', 'InvalidStateError')
    const transaction = startTransaction.apply(this, wanted)
    openTransactions.add(transaction)
    for (const end of ['complete', 'abort'])
      transaction.addEventListener(end, () => openTransactions.delete(transaction))
    return transaction
  }

  const openDatabase = IDBFactory.prototype.open
  IDBFactory.prototype.open = function (...wanted) {
    const opening = openDatabase.apply(this, wanted)
    openRequests.add(opening)
    for (const end of ['success', 'error']) opening.addEventListener(end, () => openRequests.delete(opening))
    return opening
  }

  window.addEventListener('pagehide', () => {
    isPageLeft = true
    for (const { transaction } of openRequests) {
      if (!transaction) continue
      // The database is being created or upgraded, and stays locked until this connection is closed.
      transaction.db.close()
      openTransactions.add(transaction)
    }
    for (const transaction of openTransactions) {
      try {
        transaction.abort()
      } catch {
        // The transaction is already being committed.
      }
    }
  })

  // A page that comes back from memory can't use the database any more.
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted) reloadApp()
  })
}
