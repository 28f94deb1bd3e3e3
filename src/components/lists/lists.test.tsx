import { act, fireEvent, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { FlatList as PlatformFlatList, Text, View } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import { Observable } from '@/hub/Observable';
import { renderComponent } from '@/testing/renderComponent';

import { pressGuard } from '../touch/pressGuard';
import { DraggableList, moveItem } from './DraggableList';
import { FlatList } from './FlatList';
import { isListCloseToBottomEdge } from './isListCloseToBottomEdge';
import { PagingFlatList, type PagingFlatListProps } from './PagingFlatList';
import { PagingSectionList } from './PagingSectionList';
import { getRowKeys } from './rowKeys';
import { type ReadRow, useReadRow } from './useReadRow';
import { findPlace } from './useRowDrag';

type Story = { id: string };
const stories: Story[] = [{ id: 'a' }, { id: 'b' }];
const failure = { message: 'Server Error' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = async (element: React.ReactElement) => {
  const drawn = renderComponent(element);
  // The rows come after the screen around them.
  await act(async () => jest.advanceTimersByTime(50));
  return drawn;
};

describe('a paged list', () => {
  const onLoad = jest.fn();
  beforeEach(() => onLoad.mockClear());

  const open = (state: Partial<PagingFlatListProps<Story>>) =>
    draw(
      <PagingFlatList
        data={stories}
        emptyMessage="Nothing here"
        errorTestId="failure"
        keyField="id"
        nextPage={2}
        onLoad={onLoad}
        renderItem={({ item }) => <Text>{item.id}</Text>}
        testID="list"
        {...state}
      />,
    );

  test.each<[string, Partial<PagingFlatListProps<Story>>, boolean]>([
    ['at rest', {}, true],
    ['on the last page', { nextPage: -1 }, false],
    ['while a page loads', { loadType: LoadType.PageLoad }, false],
    ['while it is refreshed, which replaces the rows', { loadType: LoadType.Refresh }, false],
    ['after a page failed', { error: failure, errorFrom: LoadType.PageLoad }, false],
    ['after a refresh failed', { error: failure, errorFrom: LoadType.Refresh }, true],
  ])('asks for the next page at its end %s: %#', async (_, state, asks) => {
    await open(state);
    fireEvent(screen.getByTestId('list'), 'endReached', { distanceFromEnd: 0 });
    expect(onLoad.mock.calls).toEqual(asks ? [[LoadType.PageLoad]] : []);
  });

  test.each([
    ['its icon is pressed', () => fireEvent.press(screen.getAllByTestId('reload-icon')[0]!)],
    ['a connection is found', () => Observable.notify('connection-found')],
  ])('asks again for a page that failed when %s', async (_, repeat) => {
    await open({ error: failure, errorFrom: LoadType.PageLoad });
    repeat();
    expect(onLoad.mock.calls).toEqual([[LoadType.PageLoad]]);
  });

  test('shows why it is empty', async () => {
    await open({ data: [], loadType: LoadType.Load });
    expect(screen.getByLabelText('content is loading')).toBeTruthy();

    await open({ data: [] });
    expect(screen.getByText('Nothing here')).toBeTruthy();

    await open({ data: [], error: failure, errorFrom: LoadType.Load });
    fireEvent.press(screen.getAllByTestId('failure-retry')[0]!);
    expect(onLoad.mock.calls).toEqual([[LoadType.Load]]);
  });

  test('draws titled sections, of which an empty one has no title', async () => {
    await draw(
      <PagingSectionList
        keyField="id"
        renderItem={({ item, index, section }) => (
          <Text>{`${section.title} ${index} ${item.id}`}</Text>
        )}
        sections={[
          { title: 'Today', data: stories },
          { title: 'Yesterday', data: [] },
        ]}
      />,
    );
    expect(screen.getByText('Today')).toBeTruthy();
    expect(screen.getByText('Today 1 b')).toBeTruthy();
    expect(screen.queryByText('Yesterday')).toBeNull();
  });
});

test('the cells of a grid wait for the end of a press before they make room for a new item', async () => {
  const Grid = ({ data }: { data: Story[] }) => (
    <View {...pressGuard} testID="app">
      <FlatList
        data={data}
        keyField="id"
        numColumns={2}
        renderItem={({ item }) => <Text testID="cell">{item.id}</Text>}
      />
    </View>
  );
  const readCells = () => screen.getAllByTestId('cell').map(({ props }) => props.children);
  const touch = (name: string, touches: object[]) =>
    fireEvent(screen.getByTestId('app'), name, { nativeEvent: { touches } });

  const { rerender } = await draw(<Grid data={stories} />);
  touch('touchStart', [{}]);
  rerender(<Grid data={[{ id: 'new' }, ...stories]} />);
  expect(readCells()).toEqual(['a', 'b']);
  touch('touchEnd', []);
  expect(readCells()).toEqual(['new', 'a', 'b']);
});

test('new items wait above a grid until its reader is at the top again, unless it is sorted anew', async () => {
  const toCards = (ids: string) => Array.from(ids, (id) => ({ id }));
  const Grid = ({ data, numColumns = 2 }: { data: Story[]; numColumns?: number }) => (
    <FlatList
      data={data}
      flatListComponent="stream"
      keyField="id"
      numColumns={numColumns}
      renderItem={({ item }) => <Text testID="cell">{item.id}</Text>}
      testID="grid"
    />
  );
  const read = () =>
    screen
      .getAllByTestId('cell')
      .map(({ props }) => props.children)
      .join('');
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.getByTestId('grid'), {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 600, height: 900 },
        layoutMeasurement: { width: 600, height: 200 },
      },
    });
  const { rerender } = await draw(<Grid data={toCards('abcdefghijkl')} />);
  scrollTo(400);
  rerender(<Grid data={toCards('1abcdefghijkl')} />);
  // A further page has come, and an item that was changed has moved up.
  rerender(<Grid data={toCards('a21bcdefghijklmn')} />);
  expect(read()).toBe('abcdefghijklmn');
  scrollTo(0);
  expect(read()).toBe('a21bcdefghijklmn');

  scrollTo(400);
  rerender(<Grid data={toCards('nmlkjihgfedcb12a')} />);
  expect(read()).toBe('nmlkjihgfedcb12a');

  // A turned device begins a list that was hardly scrolled at its top.
  scrollTo(40);
  rerender(<Grid data={toCards('nmlkjihgfedcb12a')} numColumns={3} />);
  rerender(<Grid data={toCards('3nmlkjihgfedcb12a')} numColumns={3} />);
  expect(read()).toBe('3nmlkjihgfedcb12a');
});

test('a turned tablet begins its new columns with the card that was read, and scrolls there', async () => {
  const scroll = jest.spyOn(PlatformFlatList.prototype, 'scrollToIndex').mockImplementation();
  const cards = Array.from({ length: 12 }, (_, index) => ({ id: `card ${index}` }));
  const Grid = ({ numColumns, data = cards }: { numColumns: number; data?: Story[] }) => (
    <FlatList
      contentContainerStyle={{ paddingTop: 50 }}
      data={data}
      keyField="id"
      numColumns={numColumns}
      renderItem={({ item }) => <Text>{item.id}</Text>}
      testID="grid"
    />
  );
  const { rerender } = await draw(<Grid numColumns={3} />);
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.getByTestId('grid'), {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 600, height: 450 },
        layoutMeasurement: { width: 600, height: 200 },
      },
    });
  const layOut = () =>
    [0, 1, 2, 3].forEach((row) => {
      const layout = { x: 0, y: 50 + 100 * row, width: 600, height: 100 };
      fireEvent(screen.getByText(`card ${3 * row}`), 'layout', { nativeEvent: { layout } });
    });

  layOut();
  scrollTo(20);
  rerender(<Grid numColumns={2} />);
  expect(scroll).not.toHaveBeenCalled();
  rerender(<Grid numColumns={3} />);
  layOut();
  scrollTo(190);
  rerender(<Grid data={[{ id: 'new' }, { id: 'newer' }, ...cards]} numColumns={2} />);
  expect(scroll.mock.calls).toEqual([[{ index: 4, animated: false, viewOffset: 50 }]]);
});

test('a list and a table that take turns begin with the row that was read, unless the rows are others', async () => {
  const scroll = jest.spyOn(PlatformFlatList.prototype, 'scrollToIndex').mockImplementation();
  scroll.mockClear();
  const rows = Array.from({ length: 9 }, (_, index) => ({ id: `row ${index}` }));
  const begins: (string | undefined)[] = [];
  const Table = ({ readRow }: { readRow: ReadRow }) => {
    useEffect(() => {
      begins.push(readRow.get());
    }, [readRow]);
    return <Text onPress={() => readRow.note('row 7')}>Table</Text>;
  };
  const Rows = ({ isTable = false, day = 1 }) => {
    const readRow = useReadRow(day);
    const renderItem = ({ item }: { item: Story }) => <Text>{item.id}</Text>;
    if (isTable) return <Table readRow={readRow} />;
    return (
      <FlatList
        key={day}
        data={rows}
        keyField="id"
        readRow={readRow}
        renderItem={renderItem}
        testID="list"
      />
    );
  };
  const { rerender } = await draw(<Rows />);
  const turn = async (element: React.ReactElement) => {
    rerender(element);
    await act(async () => jest.advanceTimersByTime(50));
  };
  const read = (row: number) => {
    rows.slice(0, 5).forEach(({ id }, index) => {
      const layout = { x: 0, y: 100 * index, width: 300, height: 100 };
      fireEvent(screen.getByText(id), 'layout', { nativeEvent: { layout } });
    });
    const contentOffset = { x: 0, y: 100 * row };
    const contentSize = { width: 300, height: 900 };
    const layoutMeasurement = { width: 300, height: 200 };
    fireEvent.scroll(screen.getByTestId('list'), {
      nativeEvent: { contentOffset, contentSize, layoutMeasurement },
    });
  };

  read(3);
  await turn(<Rows isTable />);
  fireEvent.press(screen.getByText('Table'));
  expect(scroll).not.toHaveBeenCalled();
  await turn(<Rows />);
  expect(scroll).toHaveBeenLastCalledWith({ index: 7, animated: false, viewOffset: 0 });
  read(4);
  await turn(<Rows day={2} />);
  expect(scroll).toHaveBeenCalledTimes(1);
  await turn(<Rows day={2} isTable />);
  expect(begins).toEqual(['row 3', undefined]);
});

test('every row has a key of its own, which stays when rows come above it', () => {
  const rows = [{ id: 'a' }, { id: '' }, { id: 'a' }, { id: '' }];
  const before = getRowKeys(rows, ({ id }) => id);
  const after = getRowKeys([{ id: 'a' }, { id: '' }, ...rows], ({ id }) => id);
  expect(new Set(after).size).toBe(6);
  expect(after.slice(2)).toEqual(before);
});

test.each([
  [388, true],
  [387, false],
])('the end of a list is near at %d: %s', (y, isNear) => {
  const event = {
    layoutMeasurement: { width: 390, height: 500 },
    contentOffset: { x: 0, y },
    contentSize: { width: 390, height: 1000 },
  };
  expect(isListCloseToBottomEdge(event)).toBe(isNear);
});

describe('a dragged row', () => {
  const heights = [50, 50, 100, 50];

  test.each([
    // How far row 1 was dragged, its new index, and the offset of that place from the old one
    [0, 1, 0],
    [49, 1, 0],
    [51, 2, 100],
    [126, 3, 150],
    [900, 3, 150],
    [-26, 0, -50],
    [-900, 0, -50],
  ])('by %d goes to %d', (travel, to, distance) => {
    const place = findPlace(1, travel, heights.length, (index) => heights[index] ?? 0);
    expect(place.to).toBe(to);
    expect(place.distance).toBeCloseTo(distance);
  });

  test('a dropped row keeps its new place', () => {
    expect(moveItem(['a', 'b', 'c', 'd'], 0, 2)).toEqual(['b', 'c', 'a', 'd']);
    expect(moveItem(['a', 'b', 'c', 'd'], 3, 0)).toEqual(['d', 'a', 'b', 'c']);
  });
});

test('new rows wait until the one that is being dragged has been dropped', async () => {
  const drawList = (data: Story[]) => (
    <DraggableList
      data={data}
      keyExtractor={({ id }) => id}
      renderItem={({ item, drag }) => <Text onPress={drag}>{item.id}</Text>}
    />
  );
  const { rerender } = await draw(drawList(stories));
  fireEvent.press(screen.getByText('b'));
  rerender(drawList([{ id: 'new' }, ...stories]));
  expect(screen.queryByText('new')).toBeNull();
  const [list] = screen.root.findAll(({ props }) => props.onTouchEnd);
  act(() => list?.props.onTouchEnd());
  await act(async () => jest.advanceTimersByTime(1000));
  screen.getByText('new');
});

test('a dragged row stays in the hand when its list is read again', async () => {
  const onMount = jest.fn();
  function Row({ id, drag }: Story & { drag?: () => void }) {
    useEffect(() => onMount(id), [id]);
    return <Text onPress={drag}>{id}</Text>;
  }
  const drawList = (data: Story[]) => (
    <FlatList
      data={data}
      flatListComponent="draggable"
      keyField="id"
      renderItem={({ item, drag }) => <Row drag={drag} id={item.id} />}
    />
  );
  const { rerender } = await draw(drawList(stories));
  fireEvent.press(screen.getByText('b'));
  rerender(drawList(stories.map((story) => ({ ...story }))));
  // A row that is drawn anew has lost the touch that holds it.
  expect(onMount.mock.calls.flat()).toEqual(['a', 'b']);
});
