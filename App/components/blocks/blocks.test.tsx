import type {BlockRecord} from 'App/api/records/block';
import {press, renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Blocks} from './Blocks';
import {ServerBlocks} from './ServerBlocks';

const text = (value: unknown, props: object = {}): BlockRecord => ({
  component: 'Text',
  props: {value, ...props},
});

test("invalid blocks from the server don't affect the valid blocks next to them", () => {
  const damaged = [
    null,
    undefined,
    5,
    'text',
    {},
    {component: 'toString'},
    {component: 'Hologram'},
  ];
  const types = Object.keys(Blocks).flatMap(component => [
    {component},
    {component, props: null},
    {component, props: {value: {}, text: [], title: 5, components: 'none', blockStyle: 'red'}},
  ]);
  const records = [...damaged, ...types].flatMap((record, index) => [
    record,
    text(`после ${index}`),
  ]);
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  renderInApp(
    <ServerBlocks records={[{component: 'Group', props: {components: records as never}}]} />,
  );
  expect(screen.getAllByText(/^после/)).toHaveLength(records.length / 2);
});

test('a screen can add props to nested server-driven blocks, but props from the server take precedence', () => {
  const onPress = jest.fn();
  const button = (props: BlockRecord['props']): BlockRecord => ({component: 'Button', props});
  renderInApp(
    <ServerBlocks
      records={[
        {
          component: 'Group',
          props: {components: [button({id: 'login', title: 'Войти'}), button({title: 'Дальше'})]},
        },
      ]}
      getHostProps={({props}) => (props?.id === 'login' ? {title: 'Вход', onPress} : undefined)}
    />,
  );
  fireEvent.press(screen.getByText('Войти'));
  expect(onPress).toHaveBeenCalledTimes(1);
  // A button without a handler or `onPress` isn't rendered.
  expect(screen.queryByText('Дальше')).toBeNull();
});

test("a press on a link in the sheet of a contact closes the sheet, so that it doesn't cover the opened page", async () => {
  const items = [{value: '/novosti/', typeName: 'Сайт', handler: 'link'}];
  renderInApp(<ServerBlocks records={[{component: 'ContactInfoBlock', props: {items}}]} />);
  await press('Информация', 'Сайт. /novosti/');
  await waitFor(() => expect(screen.queryByText('Сайт')).toBeNull());
});
