import { Component, type ReactNode } from 'react';
import { logError } from '../../base/log';

interface PageBoundaryProps {
  path: string;
  instead: ReactNode;
  children: ReactNode;
}

/** Keeps a page that can't be drawn from taking the whole app with it. */
export class PageBoundary extends Component<PageBoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown) {
    logError('PageBoundary', `${this.props.path} could not be shown: ${error}`);
  }

  override render() {
    return this.state.failed ? this.props.instead : this.props.children;
  }
}
