import { type ComponentType, createElement, type FunctionComponent, lazy, useState } from 'react'
import { wait } from '../../utils/wait.ts'

const PAUSE_MS = 1000

/** The file of a screen did not come: there is no connection, or a newer build has replaced it. */
export class MissingScreen extends Error {
  /** React remembers a failure for good. Called once that is shown, the next try asks for the file again. */
  readonly forget: () => void

  constructor(cause: unknown, forget: () => void) {
    super('A screen could not be fetched.', { cause })
    this.forget = forget
  }
}

type OnDemand<Props> = FunctionComponent<Props> & {
  /** Fetches it before it is shown. */
  load(): Promise<unknown>
}

/** Code splitting: a screen that is fetched when it is first opened, to keep the first load small. */
export function onDemand<Props extends object>(fetch: () => Promise<ComponentType<Props>>): OnDemand<Props> {
  // React leaves a spinner standing for 300 ms at least. What has been fetched before is shown without one.
  let Loaded: ComponentType<Props> | undefined
  const load = async () => {
    Loaded ??= await fetch().catch(() => later(fetch))
    return Loaded
  }
  const ask = () =>
    lazy(async () => {
      try {
        return { default: await load() }
      } catch (error) {
        throw new MissingScreen(error, () => {
          Screen = ask()
        })
      }
    })
  let Screen = ask()
  const screen: FunctionComponent<Props> = (props) => {
    const [Type] = useState<ComponentType<Props>>(() => Loaded ?? (Screen as ComponentType<Props>))
    return createElement(Type, props)
  }
  return Object.assign(screen, { load })
}

async function later<Answer>(action: () => Promise<Answer>): Promise<Answer> {
  await wait(PAUSE_MS)
  return action()
}
