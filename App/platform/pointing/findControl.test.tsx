import type {ReactNode} from 'react';
import {Pressable} from 'react-native';
import {findControl} from './findControl';

jest.mock('react-native/src/private/webapis/dom/nodes/specs/NativeDOM', () => ({
  linkRootNode: () => ({}),
  getParentNode: () => null,
}));

/**
 * Renders buttons with React Native's renderer for phones. Returns the elements that press events
 * would refer to.
 */
const renderForPhones = (buttons: ReactNode) => {
  const handles: unknown[] = [];
  Object.assign(globalThis, {
    nativeFabricUIManager: {
      registerEventHandler: jest.fn(),
      createNode: (...args: unknown[]) => {
        handles.push(args.at(-1));
        return {};
      },
      createChildSet: jest.fn(),
      appendChildToSet: jest.fn(),
      completeRoot: jest.fn(),
    },
  });
  const folder = 'react-native/Libraries/Renderer/shims';
  jest
    .requireActual(`${folder}/ReactNativeViewConfigRegistry`)
    .register('View', () => ({validAttributes: {}}));
  const renderer = jest.requireActual(`${folder}/ReactFabric`).default;
  renderer.render(buttons, 1);
  return handles.map(renderer.getPublicInstanceFromInternalInstanceHandle);
};

test('on phones, the app finds out from React Native’s internals whether an element can be pressed', () => {
  const [button, busyButton] = renderForPhones(
    <>
      <Pressable onPress={jest.fn()} />
      <Pressable onPress={jest.fn()} disabled />
    </>,
  );
  // Compare the elements here, because Jest can't print them if the test fails.
  expect([button, busyButton].map(element => findControl(element) === element)).toEqual([
    true,
    false,
  ]);
  expect('parentElement' in Object(button)).toBe(true);
});
