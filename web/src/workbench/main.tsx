import '../styles/index.css'

import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { ConfirmHost } from '../components/dialogs/ConfirmHost.tsx'
import { ThemeProvider } from '../context/ThemeContext.tsx'
import { LocaleProvider } from '../i18n/LocaleProvider.tsx'
import { Workbench } from './Workbench.tsx'

/** Shows the shared components on one page. Only on the development server. */
createRoot(document.getElementById('root') as HTMLElement).render(
  <LocaleProvider>
    <ThemeProvider>
      <MemoryRouter initialEntries={['/w/w1/queue']}>
        <ConfirmHost />
        <Workbench />
      </MemoryRouter>
    </ThemeProvider>
  </LocaleProvider>,
)
