import { WebView } from 'react-native-webview'

/** A web page inside the app. */
export const PageFrame = ({ address }: { address: string }) => <WebView source={{ uri: address }} />
