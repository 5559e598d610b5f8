import type {BlockRecord} from 'App/api/records/block';
import {press, renderInApp} from 'App/components/renderInApp';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Blocks} from './Blocks';
import {ServerBlocks} from './ServerBlocks';

const text = (value: unknown, props: object = {}): BlockRecord => ({
  component: 'Text',
  props: {value, ...props},
});

test('what can be drawn is drawn, whatever stands beside it', () => {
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

test('a screen gives props to blocks, however deep they stand; what the server sent wins', () => {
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
  // Nothing would happen.
  expect(screen.queryByText('Дальше')).toBeNull();
});

test('the sheet of a contact closes for its link, whose page would open below', async () => {
  const items = [{value: '/novosti/', typeName: 'Сайт', handler: 'link'}];
  renderInApp(<ServerBlocks records={[{component: 'ContactInfoBlock', props: {items}}]} />);
  await press('Информация', 'Сайт. /novosti/');
  await waitFor(() => expect(screen.queryByText('Сайт')).toBeNull());
});
