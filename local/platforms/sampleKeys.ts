/** A key that opens a sample account: nothing outside is reached from here. */
export interface SampleKey {
  key: string
  /** What whoever tries it gets to see. */
  about: string
}

/** The keys for one outside service. */
export interface SampleKeys {
  /** The service's name. */
  name: string
  /** Where the key is pasted. */
  where: string
  keys: readonly SampleKey[]
}
