import { File } from 'expo-file-system'
import { deleteFolder, temporaryFolder } from '@/platform/temporaryFolder'

export const readAsBase64 = async (uri: string): Promise<string> => new File(uri).base64()

/** Never fails, and touches nothing but the app's own temporary files. */
export function deleteFile(uri: string) {
  if (uri.startsWith(temporaryFolder().uri)) deleteFolder(new File(uri).parentDirectory)
}

/** Nothing of one account stays for the next. */
export const deleteTemporaryFiles = () => deleteFolder(temporaryFolder())
