import {render} from '@testing-library/react-native';
import {createElement} from 'react';
import {View} from 'react-native';
import {ArrowDown} from './ArrowDown';
import {findIcon, Icon, Icons} from './Icon';

type Node = {props: Record<string, unknown>; children?: (Node | string)[] | null};

const nodes = (root: Node): Node[] => [
  root,
  ...(root.children ?? []).flatMap(child => (typeof child === 'string' ? [] : nodes(child))),
];

const renderNodes = (element: React.ReactElement) => {
  const tree = render(element).toJSON();
  return [tree].flat().flatMap(root => (root ? nodes(root as Node) : []));
};

test('every icon renders in light and dark mode', () => {
  // Server-driven rows pass the last set of props to any icon.
  const propSets = [{}, {isDarkMode: true}, {color: '#9E9E9E', isItemView: true, size: 24}];
  const broken = Object.entries({...Icons, ArrowDown}).filter(([, Named]) =>
    propSets.some(props => {
      const renderedNodes = renderNodes(<Named {...props} />);
      const paths = renderedNodes.map(node => node.props.d).join();
      return renderedNodes.length < 3 || /NaN|undefined/.test(paths);
    }),
  );
  expect(broken.map(([name]) => name)).toEqual([]);
});

test('gradients and clip paths of icons on one page have unique ids', () => {
  const twice = [...Object.values(Icons), ...Object.values(Icons)];
  const renderedNodes = renderNodes(
    <View>{twice.map((Named, index) => createElement(Named, {key: index}))}</View>,
  );
  const ids = renderedNodes.flatMap(node => node.props.name ?? []);
  expect(ids.length).toBeGreaterThan(50);
  expect(new Set(ids).size).toBe(ids.length);
});

test('an icon is only found by its exact name', () => {
  expect(findIcon('Wish')).toBe(Icons.Wish);
  for (const name of ['wish', ' Wish', '', undefined, 'ArrowDown', 'toString', '__proto__']) {
    expect(findIcon(name)).toBeUndefined();
    expect(render(<Icon name={name} />).toJSON()).toBeNull();
  }
});
