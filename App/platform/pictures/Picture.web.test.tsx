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
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  const draw = (props: ComponentProps<typeof Picture>) => {
    act(() => root.render(<Picture {...props} />));
    return place.querySelector('img') as HTMLImageElement;
  };
  return {
    draw,
    report: (image: Element, event: string) => act(() => image.dispatchEvent(new Event(event))),
  };
};

test('reports when the image starts and finishes loading, and its size', () => {
  const {draw, report} = setup();
  const heard: unknown[] = [];
  const image = draw({
    source: {uri: 'https://example.com/a.jpg'},
    onLoadStart: () => heard.push('start'),
    onLoad: ({source}) => heard.push([source.width, source.height]),
    onLoadEnd: () => heard.push('end'),
    onError: ({error}) => heard.push(error),
  });
  Object.defineProperties(image, {naturalWidth: {value: 30}, naturalHeight: {value: 20}});
  report(image, 'load');
  expect(heard).toEqual(['start', [30, 20], 'end']);
});

test('a new image never shows the previous one or its error', () => {
  const {draw, report} = setup();
  const broken = draw({source: {uri: 'https://example.com/a.jpg'}});
  report(broken, 'error');
  expect(broken.style.opacity).toBe('0');
  const next = draw({source: {uri: 'https://example.com/b.jpg'}});
  expect(next).not.toBe(broken);
  expect(next.style.opacity).toBe('');
});

test('uses the tint colour from the style, as on phones', () => {
  const {draw} = setup();
  const {style, parentElement} = draw({
    source: {uri: 'https://example.com/a.svg'},
    style: [{tintColor: 'red'}],
  });
  const tint = parentElement?.querySelector('filter');
  expect(style.filter).toContain(`url(#${tint?.id})`);
  expect(tint?.querySelector('feFlood')?.getAttribute('flood-color')).toBe('red');
});
