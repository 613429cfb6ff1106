import { type ComponentType, createElement, type FunctionComponent, lazy, useState } from 'react'
import { wait } from '../../utils/wait.ts'

const RETRY_DELAY_MS = 1000

export class ScreenLoadError extends Error {
  /** `lazy` remembers a failure for ever. After this call, the component is loaded anew when it is next opened. */
  readonly forget: () => void

  constructor(cause: unknown, forget: () => void) {
    super('A screen could not be fetched.', { cause })
    this.forget = forget
  }
}

type OnDemand<Props> = FunctionComponent<Props> & {
  load(): Promise<unknown>
}

export function onDemand<Props extends object>(fetch: () => Promise<ComponentType<Props>>): OnDemand<Props> {
  // A component that is already loaded is rendered without `lazy`, which would show the Suspense fallback for a moment.
  let Loaded: ComponentType<Props> | undefined
  const load = async () => {
    Loaded ??= await fetch().catch(() => retryAfterPause(fetch))
    return Loaded
  }
  const createLazy = () =>
    lazy(async () => {
      try {
        return { default: await load() }
      } catch (error) {
        throw new ScreenLoadError(error, () => {
          LazyComponent = createLazy()
        })
      }
    })
  let LazyComponent = createLazy()
  const component: FunctionComponent<Props> = (props) => {
    const [Type] = useState<ComponentType<Props>>(() => Loaded ?? (LazyComponent as ComponentType<Props>))
    return createElement(Type, props)
  }
  return Object.assign(component, { load })
}

async function retryAfterPause<Answer>(action: () => Promise<Answer>): Promise<Answer> {
  await wait(RETRY_DELAY_MS)
  return action()
}
