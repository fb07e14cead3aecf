import { WebView } from 'react-native-webview'

/** A web page inside the app. */
export const WebPage = ({ address }: { address: string }) => <WebView source={{ uri: address }} />
