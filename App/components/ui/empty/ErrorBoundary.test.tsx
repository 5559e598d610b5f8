/*
 * Checks that an error boundary hides a child that fails to render, reports the error under its
 * own name and recovers when its data changes.
 */
import {reportCaughtError} from 'App/analytics/reportCaughtError';
import {FText} from 'App/components/ui/text/FText';
import {render, screen} from '@testing-library/react-native';
import {ErrorBoundary} from './ErrorBoundary';

jest.mock('App/analytics/reportCaughtError', () => ({reportCaughtError: jest.fn()}));

type Block = {title: string | null};

/**
 * Throws a `TypeError` if the title is null. The cast lets this compile.
 */
const Title = ({title}: Block) => <FText>{(title as string).toUpperCase()}</FText>;

test('a component that throws an error is hidden and reported, and renders again with new data', () => {
  // React logs render errors to the console even if a boundary catches them. This keeps the
  // expected ones out of the test output.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const getElement = (block: Block) => (
    <>
      <ErrorBoundary name="Block" data={block}>
        <Title {...block} />
      </ErrorBoundary>
      <FText>Рядом</FText>
    </>
  );
  const {rerender} = render(getElement({title: null}));
  // Only the text outside the boundary is left.
  expect(screen.queryAllByText(/./).map(({props}) => props.children)).toEqual(['Рядом']);
  expect(reportCaughtError).toHaveBeenCalledWith(expect.any(TypeError), 'Block');
  // The new object differs from the failed one by identity, which resets the boundary.
  rerender(getElement({title: 'хиты'}));
  screen.getByText('ХИТЫ');
});
