/** @jest-environment jsdom */
import {Linking} from 'react-native';
import * as dialogs from './dialogs';
import {openLink} from './openLink.web';

const LINK = 'https://bank.example/offer?id=1';

const openTab = jest.spyOn(window, 'open');
const showDialog = jest.spyOn(dialogs, 'getDialogAction').mockReturnValue();
const openNatively = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);

beforeEach(() => jest.clearAllMocks());

test('if the browser blocks a new tab, a dialog lets the user retry until it opens, and the tab can’t control the app', async () => {
  const tab = {opener: window} as unknown as Window;
  openTab.mockReturnValueOnce(null).mockReturnValueOnce(null).mockReturnValueOnce(tab);
  await openLink(LINK);
  for (const offers of [1, 2]) {
    expect(showDialog).toHaveBeenCalledTimes(offers);
    await showDialog.mock.lastCall?.[2].find(({text}) => text === 'Открыть')?.onPress?.();
  }
  expect(showDialog).toHaveBeenCalledTimes(2);
  expect(openTab.mock.calls).toEqual([[LINK], [LINK], [LINK]]);
  expect(tab.opener).toBeNull();
});

test('in a browser, a link to another app is passed to the operating system', async () => {
  await openLink('viber://chat?number=5');
  expect(openNatively).toHaveBeenCalledWith('viber://chat?number=5');
  expect(openTab).not.toHaveBeenCalled();
});
