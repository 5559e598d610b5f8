import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Constants} from 'App/config/Constants';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {OfferButton} from './OfferButton';

const {domainName} = Constants;

test.each([
  ['LinkIcons', '/new/', `${domainName}/new/`, ['buttonClick', 'icon', 'Ссылка', undefined]],
  [
    'SocialMedia',
    '//example.com/a',
    'https://example.com/a',
    ['socialClick', 'Ссылка', '//example.com/a'],
  ],
  ['LinkIcons', undefined, undefined, undefined],
])('a link of %s to %s', (type, link, opened, report) => {
  const reports: unknown[] = [];
  for (const name of ['buttonClick', 'socialClick'] as const) {
    jest.spyOn(IvuAnalytics, name).mockImplementation((...args: unknown[]) => {
      reports.push([name, ...args]);
    });
  }
  const openUrl = jest.fn();
  render(
    <Provider store={startTestStore({}).store}>
      <OfferButton label="Ссылка" {...{type, link, openUrl}} />
    </Provider>,
  );
  fireEvent.press(screen.getByTestId('offerItem-Ссылка'));
  expect(openUrl.mock.calls).toEqual(opened ? [[opened]] : []);
  expect(reports).toEqual(report ? [report] : []);
});
