import './styles/index.css'

import { StrictMode } from 'react'
import { createRoot } from 'react-dom/client'
import { App } from './App.tsx'
import { startLiveUpdates } from './services/liveUpdates.ts'
import { startServiceWorkerUpdates } from './services/serviceWorkerUpdates.ts'

void startServiceWorkerUpdates()

createRoot(document.getElementById('root') as HTMLElement).render(
  <StrictMode>
    <App />
  </StrictMode>,
)

startLiveUpdates()
