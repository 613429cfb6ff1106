/**
 * This file is loaded on demand, so that the sign-in page doesn't load the database library, which these exports need.
 */

export { WorkspaceProvider } from '../context/WorkspaceContext.tsx'
export { AccountRedirect } from './routing/AccountRedirect.tsx'
export { GoRedirect } from './routing/GoRedirect.tsx'
export { HomeRedirect } from './routing/HomeRedirect.tsx'
export { WorkspaceGate } from './routing/WorkspaceGate.tsx'
export { OnboardingScreen } from './workspaces/onboarding/OnboardingScreen.tsx'
