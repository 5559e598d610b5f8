import {renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {BottomBarsProvider, useBottomBarInset, useBottomInset} from './useBottomInset';

const Bar = () => {
  useBottomBarInset();
  return null;
};

test.each([
  {hasBar: false, kept: 34},
  {hasBar: true, kept: 0},
])(
  'the content of a screen has a bottom inset of $kept (with a bar below it: $hasBar)',
  ({hasBar, kept}) => {
    const wrapper = ({children}: PropsWithChildren) => (
      <SafeAreaInsetsContext value={{top: 59, bottom: 34, left: 0, right: 0}}>
        <BottomBarsProvider>
          {children}
          {hasBar && <Bar />}
        </BottomBarsProvider>
      </SafeAreaInsetsContext>
    );
    expect(renderHook(useBottomInset, {wrapper}).result.current).toBe(kept);
  },
);
