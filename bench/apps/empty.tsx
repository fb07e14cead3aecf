import { Text } from 'react-native'

/** The smallest app there is: what the frame alone costs. */
export const App = () => <Text>Brevano</Text>
