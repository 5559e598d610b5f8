import {renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {BottomBarsProvider, useBottomBarInset, useBottomInset} from './useBottomInset';

const Bar = () => {
  useBottomBarInset();
  return null;
};

test.each([
  {name: 'has a bottom inset if there is no bar below it', hasBar: false, inset: 34},
  {name: 'has no bottom inset if there is a bar below it', hasBar: true, inset: 0},
])('the content of a screen $name', ({hasBar, inset}) => {
  const wrapper = ({children}: PropsWithChildren) => (
    <SafeAreaInsetsContext value={{top: 59, bottom: 34, left: 0, right: 0}}>
      <BottomBarsProvider>
        {children}
        {hasBar && <Bar />}
      </BottomBarsProvider>
    </SafeAreaInsetsContext>
  );
  expect(renderHook(useBottomInset, {wrapper}).result.current).toBe(inset);
});
