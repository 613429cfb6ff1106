import { getDocs, type Query } from 'firebase/firestore'

/** Without a connection, the list comes from the cache. */
export const readList = async <Item>(
  query: Query,
  toItem: (stored: unknown, id: string) => Item,
): Promise<Item[]> => (await getDocs(query)).docs.map((one) => toItem(one.data(), one.id))
