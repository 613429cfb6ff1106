/*
 * Saves a dashboard layout under its workspace's id in the user's document, and merges so that the
 * layouts of other workspaces stay.
 */
import { serverTimestamp, setDoc } from 'firebase/firestore'
import type { DashboardLayout } from '../../../../shared/account/dashboard.ts'
import { userDoc } from '../../context/userDoc.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'

export async function saveDashboard(uid: string, wsId: string, layout: DashboardLayout): Promise<void> {
  const fields = { dashboards: { [wsId]: layout }, updatedAt: serverTimestamp() }
  await waitForDelivery(setDoc(userDoc(uid), fields, { merge: true }))
}
