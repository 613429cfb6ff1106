/** What signed-in people meet first. It comes with the library of the database, which nobody needs to sign in. */

export { WorkspaceProvider } from '../context/WorkspaceContext.tsx'
export { AccountRedirect } from './routing/AccountRedirect.tsx'
export { GoRedirect } from './routing/GoRedirect.tsx'
export { HomeRedirect } from './routing/HomeRedirect.tsx'
export { WorkspaceGate } from './routing/WorkspaceGate.tsx'
export { OnboardingScreen } from './workspaces/onboarding/OnboardingScreen.tsx'
