import './styles/index.css'

import { StrictMode, startTransition } from 'react'
import { createRoot } from 'react-dom/client'
import { App } from './App.tsx'
import { startLiveUpdates } from './services/liveUpdates.ts'
import { startServiceWorkerUpdates } from './services/serviceWorkerUpdates.ts'

void startServiceWorkerUpdates()

const root = createRoot(document.getElementById('root') as HTMLElement)

// As a transition it is drawn in small steps, so that a slow phone answers meanwhile.
startTransition(() =>
  root.render(
    <StrictMode>
      <App />
    </StrictMode>,
  ),
)

startLiveUpdates()
