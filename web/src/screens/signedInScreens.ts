/** Loaded on demand, because these exports need the database library, which the sign-in page does not. */

export { WorkspaceProvider } from '../context/WorkspaceContext.tsx'
export { AccountRedirect } from './routing/AccountRedirect.tsx'
export { GoRedirect } from './routing/GoRedirect.tsx'
export { HomeRedirect } from './routing/HomeRedirect.tsx'
export { WorkspaceGate } from './routing/WorkspaceGate.tsx'
export { OnboardingScreen } from './workspaces/onboarding/OnboardingScreen.tsx'
