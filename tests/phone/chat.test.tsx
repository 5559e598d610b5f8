import {fireEvent, screen} from '@testing-library/react-native';
import * as mockReact from 'react';
import {startApp, tap} from './startApp';

const mockRun = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: ({ref, ...props}: {ref?: mockReact.Ref<object>}) => {
    mockReact.useImperativeHandle(ref, () => ({injectJavaScript: mockRun}));
    return mockReact.createElement('WebView', props);
  },
}));

test('the user’s name is passed only to the chat page of the shop, not to other websites', async () => {
  startApp();
  await tap(screen.findByTestId('TabProfile'));
  await tap(screen.findByText('Чат с поддержкой'));
  await tap(screen.findByText('Чат в приложении'));
  const page = await screen.findByTestId('consultantPage');
  const visit = (url: string) => fireEvent(page, 'load', {nativeEvent: {url, loading: false}});
  visit('https://tavimart.example/feedback-chat/');
  expect(mockRun).not.toHaveBeenCalledWith(expect.stringContaining('Анна'));
  visit('https://www.tavimart.ru/feedback-chat/');
  expect(mockRun).toHaveBeenCalledWith(expect.stringContaining('Анна'));
});
