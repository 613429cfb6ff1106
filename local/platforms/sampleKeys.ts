/** A key that opens a sample account on this machine, without a request to the real service. */
export interface SampleKey {
  key: string
  /** What a tester gets to see with this key. */
  about: string
}

export interface SampleKeys {
  name: string
  /** The screen on which the key is entered, such as "Settings, Apps". */
  where: string
  keys: readonly SampleKey[]
}
