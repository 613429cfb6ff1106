import { Suspense } from 'react'
import { BrowserRouter } from 'react-router'
import { ConfirmHost } from './components/dialogs/ConfirmHost.tsx'
import { ErrorBoundary } from './components/ui/ErrorBoundary.tsx'
import { FullScreenSpinner } from './components/ui/FullScreenSpinner.tsx'
import { NoticeHost } from './components/ui/NoticeHost.tsx'
import { AuthProvider } from './context/AuthContext.tsx'
import { ThemeProvider } from './context/ThemeContext.tsx'
import { LocaleProvider } from './i18n/LocaleProvider.tsx'
import { AppRoutes } from './routes.tsx'
import { isNativeApp, wantsServiceWorker } from './services/nativeBridge.ts'
import { FrameGuard } from './startup/FrameGuard.tsx'
import { LastResort } from './startup/LastResort.tsx'
import { NativeReady } from './startup/NativeReady.tsx'
import { NavigatorBridge } from './startup/NavigatorBridge.tsx'
import { OtherTabs } from './startup/OtherTabs.tsx'
import { PressGuard } from './startup/PressGuard.tsx'
import { RouteChangeRunner } from './startup/RouteChangeRunner.tsx'

export function App() {
  return (
    <ErrorBoundary Broken={LastResort}>
      <LocaleProvider>
        <FrameGuard>
          <ThemeProvider>
            <AuthProvider>
              <BrowserRouter>
                <NavigatorBridge />
                {(wantsServiceWorker() || isNativeApp()) && <RouteChangeRunner />}
                {isNativeApp() && <NativeReady />}
                <OtherTabs />
                <PressGuard />
                <ConfirmHost />
                <NoticeHost />
                <Suspense fallback={<FullScreenSpinner />}>
                  <AppRoutes />
                </Suspense>
              </BrowserRouter>
            </AuthProvider>
          </ThemeProvider>
        </FrameGuard>
      </LocaleProvider>
    </ErrorBoundary>
  )
}
