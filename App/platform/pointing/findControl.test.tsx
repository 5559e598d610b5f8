import type {ReactNode} from 'react';
import {Pressable} from 'react-native';
import {findControl} from './findControl';

jest.mock('react-native/src/private/webapis/dom/nodes/specs/NativeDOM', () => ({
  linkRootNode: () => ({}),
  getParentNode: () => null,
}));

/** Draws buttons with React Native's own renderer for phones, and returns the elements that its events would name. */
const drawOnPhone = (buttons: ReactNode) => {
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

test('React Native’s own elements tell what can be pressed', () => {
  const [button, busyButton] = drawOnPhone(
    <>
      <Pressable onPress={jest.fn()} />
      <Pressable onPress={jest.fn()} disabled />
    </>,
  );
  // An element itself would break the message of a failure.
  expect([button, busyButton].map(element => findControl(element) === element)).toEqual([
    true,
    false,
  ]);
  expect('parentElement' in Object(button)).toBe(true);
});
