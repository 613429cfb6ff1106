/*
 * Nests the providers around the routes and mounts the helpers that run beside them. A component
 * can use only the contexts of providers outside it, so the order matters. The error boundary is
 * outermost to catch rendering errors of the providers too, which means that CrashScreen cannot
 * count on language, theme or sign-in from them.
 */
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
import { CrashScreen } from './startup/CrashScreen.tsx'
import { FrameGuard } from './startup/FrameGuard.tsx'
import { NativeReady } from './startup/NativeReady.tsx'
import { NavigatorBridge } from './startup/NavigatorBridge.tsx'
import { RouteChangeRunner } from './startup/RouteChangeRunner.tsx'

/**
 * Suspense surrounds only the routes. While a screen's code is loading, the hosts for dialogs and
 * notices therefore stay in place.
 */
export function App() {
  return (
    <ErrorBoundary Broken={CrashScreen}>
      <LocaleProvider>
        <FrameGuard>
          <ThemeProvider>
            <AuthProvider>
              <BrowserRouter>
                <NavigatorBridge />
                {(wantsServiceWorker() || isNativeApp()) && <RouteChangeRunner />}
                {isNativeApp() && <NativeReady />}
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
