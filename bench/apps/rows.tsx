import { FlatList } from 'react-native'
import { TableCell } from '@/ui/rows/TableCell'

const data = Array.from({ length: 10_000 }, (_, place) => `Row ${place + 1}`)

/** A long list of the row that most screens are made of. */
export const App = () => (
  <FlatList
    testID="rows"
    data={data}
    keyExtractor={(title) => title}
    renderItem={({ item }) => (
      <TableCell>
        <TableCell.Title>{item}</TableCell.Title>
      </TableCell>
    )}
  />
)
