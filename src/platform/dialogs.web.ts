import { enqueueDialog } from '@/platform/dialogQueue'
import type { ActionSheet, AlertDialog, PromptDialog } from '@/platform/dialogs.types'

/** A browser's own alerts stop the whole page and have no buttons to choose from: the app draws all dialogs itself. */
export const showAlert = (alert: AlertDialog) => enqueueDialog({ kind: 'alert', ...alert })
export const showPrompt = (prompt: PromptDialog) => enqueueDialog({ kind: 'prompt', ...prompt })
export const showActionSheet = (sheet: ActionSheet) => enqueueDialog({ kind: 'sheet', ...sheet })
