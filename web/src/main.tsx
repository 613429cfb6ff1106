import './styles/index.css'
import './services/backGuard.ts'

import { StrictMode, startTransition } from 'react'
import { createRoot } from 'react-dom/client'
import { App } from './App.tsx'
import { startLiveUpdates } from './services/liveUpdates.ts'
import { startServiceWorkerUpdates } from './services/serviceWorkerUpdates.ts'

void startServiceWorkerUpdates()

const root = createRoot(document.getElementById('root') as HTMLElement)

// A transition renders in small steps, so that a slow phone stays responsive.
startTransition(() =>
  root.render(
    <StrictMode>
      <App />
    </StrictMode>,
  ),
)

startLiveUpdates()
