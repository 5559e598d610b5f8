import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {OfferButton} from './OfferButton';

const {domainName} = Constants;

test.each([
  [
    'an icon with a relative link opens the link on the domain of the shop',
    'LinkIcons',
    '/new/',
    `${domainName}/new/`,
    ['buttonClick', 'icon', 'Ссылка', undefined],
  ],
  [
    'a press on a link to a social network has its own analytics event',
    'SocialMedia',
    '//example.com/a',
    'https://example.com/a',
    ['socialClick', 'Ссылка', '//example.com/a'],
  ],
  ['a press on an icon without a link does nothing', 'LinkIcons', undefined, undefined, undefined],
])('%s', (_title, type, link, opened, report) => {
  const reports: unknown[] = [];
  for (const name of ['buttonClick', 'socialClick'] as const) {
    jest.spyOn(IvuAnalytics, name).mockImplementation((...args: unknown[]) => {
      reports.push([name, ...args]);
    });
  }
  const openUrl = jest.fn();
  renderInApp(<OfferButton label="Ссылка" type={type} link={link} openUrl={openUrl} />, {
    store: startTestStore({}).store,
  });
  fireEvent.press(screen.getByTestId('offerItem-Ссылка'));
  expect(openUrl.mock.calls).toEqual(opened ? [[opened]] : []);
  expect(reports).toEqual(report ? [report] : []);
});
