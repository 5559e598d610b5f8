/** @jest-environment jsdom */
import {act, type ComponentProps, type ReactNode} from 'react';
import {Picture} from './Picture.web';

jest.mock('App/platform/domElement', () => ({
  domElement: jest.requireActual('react-native-web').unstable_createElement,
}));

const {createRoot} = jest.requireActual<{
  createRoot: (place: Element) => {render: (node: ReactNode) => void};
}>('react-dom/client');

const setup = () => {
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  const renderPicture = (props: ComponentProps<typeof Picture>) => {
    act(() => root.render(<Picture {...props} />));
    return container.querySelector('img') as HTMLImageElement;
  };
  return {
    renderPicture,
    report: (image: Element, event: string) => act(() => image.dispatchEvent(new Event(event))),
  };
};

test('in browsers, a picture reports when it starts and finishes loading, and its size', () => {
  const {renderPicture, report} = setup();
  const events: unknown[] = [];
  const image = renderPicture({
    source: {uri: 'https://example.com/a.jpg'},
    onLoadStart: () => events.push('start'),
    onLoad: ({source}) => events.push([source.width, source.height]),
    onLoadEnd: () => events.push('end'),
    onError: ({error}) => events.push(error),
  });
  Object.defineProperties(image, {naturalWidth: {value: 30}, naturalHeight: {value: 20}});
  report(image, 'load');
  expect(events).toEqual(['start', [30, 20], 'end']);
});

test('after a picture has failed to load, the next one is visible, in a new element', () => {
  const {renderPicture, report} = setup();
  const broken = renderPicture({source: {uri: 'https://example.com/a.jpg'}});
  report(broken, 'error');
  expect(broken.style.opacity).toBe('0');
  const next = renderPicture({source: {uri: 'https://example.com/b.jpg'}});
  expect(next).not.toBe(broken);
  expect(next.style.opacity).toBe('');
});

test('in browsers, a picture gets the tint colour from its style, as on phones', () => {
  const {renderPicture} = setup();
  const {style, parentElement} = renderPicture({
    source: {uri: 'https://example.com/a.svg'},
    style: [{tintColor: 'red'}],
  });
  const tint = parentElement?.querySelector('filter');
  expect(style.filter).toContain(`url(#${tint?.id})`);
  expect(tint?.querySelector('feFlood')?.getAttribute('flood-color')).toBe('red');
});
